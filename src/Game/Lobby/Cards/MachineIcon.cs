using Engine.Graphics;

namespace Game.Lobby;

/// <summary>A machine's hero on the node's own image, wherever a machine is named: in tasks and tips.</summary>
public sealed class MachineIcon : Component
{
    public void Init(string? machineName)
    {
        if (!string.IsNullOrEmpty(machineName))
            MonoFun.SetImage_Texture(Get<Image>(), MachineArt.Of(machineName).Picture(0));
    }
}
