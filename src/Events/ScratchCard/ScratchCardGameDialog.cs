namespace Events.ScratchCard;

/// <summary>The day's free card. Collecting it is the only way out.</summary>
public sealed class ScratchCardGameDialog : UIDialog
{
    [Child("ContentPanel/Card")] ScratchCard controller = null!;

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        SetMyBackGroundMusic("bonus_bgm");
        controller.Draw();
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            Node.Switch("ContentPanel/BtnAccept", false);
            controller.Scratch(Close);
        });
    }
}
