namespace Game.UI.Testing;

/// <summary>
/// Opens the <see cref="MachineDataTestPanel"/>. Without the setting "TestPanel" in settings.json it is never seen.
/// </summary>
public sealed class MachineTestButton : Component
{
    Node? _panel;

    protected override void Created()
    {
        if (QuillmoreSettings.TestPanel) MonoFun.FindButtonAndSetOnClick(Node, "", Open);
        else Node.ActiveSelf = false;
    }

    void Open()
    {
        if (!_panel.Exists()) _panel = Templates.Load("MachineTestPanel");
        if (_panel is { Parent: null }) Node.Parent!.Add(_panel);
        MonoFun.SetSceneObject_Active(_panel, true);
    }
}
