/*
 * Unfolds the menu from its button, and folds it on a tap on the mask or on the message that the
 * entries send.
 */
namespace Events.Clans.Hall;

/// <summary>The club's menu, which drops down from its button.</summary>
public sealed class BrixaClanSettingTipsPanel : PlayAnimatorMono
{
    public const string OnCloseSettingTipsPanelMsg = "OnCloseSettingTipsPanelMsg";

    protected override void Created()
    {
        base.Created();
        Node.OnTap("BtnInfo", () => PlayAnimation("in"));
        Node.OnTap("BlackMask", Fold);
        Listen(OnCloseSettingTipsPanelMsg, Fold);
    }

    void Fold()
    {
        // The message can come while the menu is already folded, and then nothing is played.
        if (Node.Find("Menu") is { Active: true }) PlayAnimation("out");
    }
}
