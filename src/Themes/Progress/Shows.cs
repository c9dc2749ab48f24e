namespace Themes.Progress;

/// <summary>What the presentations of these machines have in common.</summary>
static class Shows
{
    public static void Sound(string name) => AudioEntity.Instance.PlayEffect(name);

    /// <summary>Shows an effect from its beginning, also when it is still there.</summary>
    public static void Replay(this Node? effect)
    {
        MonoFun.SetSceneObject_Active(effect, false);
        MonoFun.SetSceneObject_Active(effect, true);
    }

    /// <param name="landed">Not called when the machine has been left meanwhile.</param>
    /// <param name="picture">In place of the flight's own.</param>
    public static void Fly(this CommonFsmMove flight, Node from, Node to, Action landed, string picture = "")
    {
        flight.mFlyStartPos = from;
        flight.DoMove(() =>
        {
            if (flight.Exists()) landed();
        }, null, to, flying =>
        {
            if (picture != "") flying.Node.Get<Image>("Picture")!.Picture = picture;
        });
    }

    /// <summary>Runs a step once it has been called so many times.</summary>
    public static Action AfterAll(int count, Action then) => () =>
    {
        if (--count == 0) then();
    };

    public static string PictureOf(this MachineController machine, int symbol) =>
        machine.machineData.itemManager.elementInfos.GetValueOrDefault(symbol)?.getStringValue("Picture", "") ?? "";

    public static BaseSymbolElement? CellAt(this MachineController machine, int reel, int row) =>
        machine.Reels[reel].positionMap.GetValueOrDefault(row);
}
