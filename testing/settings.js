const { standInSettings } = require('#/core/settings/standIn');

/** Tests build no app: their settings lead to the stand-in server, which answers in process. */
module.exports = { settings: standInSettings('http://velmora.test') };
