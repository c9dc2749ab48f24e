using Game.Features.Entry;

namespace Spare.Machines;

/// <summary>The tournament's side panel, on a ground that suits the machine.</summary>
public class SlotLeftPendantPanel : SlotLeftPanelBase
{
    public Image? bgImage;

    /// <summary>Pictures, by the number that the machine sends.</summary>
    public List<string> bgSpriteList = [];

    protected override void Created()
    {
        base.Created();
        Listen<string>("SetSlotLeftPendantPanelAniMsg", OnSetPendantItemAniMsg);
        Listen<int>("SetTournamentPanelBgColorMsg", OnSetPanelBgColorMsg);
    }

    void OnSetPanelBgColorMsg(int index)
    {
        if (bgSpriteList.ElementAtOrDefault(index) is { Length: > 0 } picture)
            MonoFun.SetImage_Texture(bgImage, picture);
    }
}
