namespace Game.Dialogs;

/// <summary>
/// Shows nothing: it holds a place in the queue, so that something else happens when its turn has passed.
/// </summary>
public class FakeDialog : UIDialog;
