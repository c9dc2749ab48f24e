namespace Themes.Locks;

public class Vuvir100IMachineController : LastReelMachineController;
