// In tests a drawer moves at once, and what it holds can be pressed at any time.
export const Drawer = ({ renderDrawerContent, children }) => (
  <>
    {children}
    {renderDrawerContent()}
  </>
);

export const useDrawerProgress = () => ({ value: 0 });
