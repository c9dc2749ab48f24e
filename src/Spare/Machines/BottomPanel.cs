using Game.Slots.Runtime;

namespace Spare.Machines;

/// <summary>The bar under the reels. A machine whose file has the "BottomType" 1 shows it without its texts.</summary>
public class BottomPanel : Component
{
    public Node? textPanel, spinNormal, spinCustom;

    protected override void Created() => Listen("OnSceneInit", OnSenceInit);

    void OnSenceInit() => MonoFun.SetSceneObject_Active(textPanel,
        DictionaryUtil.GetIntByKey(SlotController.Current?.slotMachineConfig?.PlistDict, "BottomType") != 1);
}
