using Game.Bonuses;

namespace Events.ScratchCard;

/// <summary>The day's free card, rubbed by hand or by its button. Collecting it is the only way out.</summary>
public sealed class ScratchCardGameDialog : UIDialog
{
    [Child("ContentPanel/Card")] ScratchCard controller = null!;

    /// <summary>Midnight may pass before it is collected.</summary>
    long _openedAt;

    /// <summary>Of the popup that has offered it.</summary>
    [KeepOut] public string? eventID;

    public override void InitUI()
    {
        base.InitUI();
        _openedAt = TimeUtils.CurrentServerTimeMilliSeconds();
        bResponseBackButton = false;
        SetMyBackGroundMusic("bonus_bgm");
        PrizeDraw.Make(ScratchCard.Key, controller.Draw);
        controller.Rubbed = Scratch;
        Node.OnTap("ContentPanel/BtnAccept", Scratch);
    }

    void Scratch()
    {
        Node.Switch("ContentPanel/BtnAccept", false);
        controller.Scratch(new() { ["EventID"] = eventID, ["openedAt"] = _openedAt }, Close);
    }
}
