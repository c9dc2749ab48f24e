/*
 * Gets the next multiplier and hands it over to the boxes. Spin asks for it, the reply is parsed
 * into the medal manager, and the dialog's reels spin to the drawn value. Stopped then flies the
 * token, after which the boxes read the multiplier and the dialog switches state. Closing is
 * blocked from the request until the reels stop or the draw fails.
 */
namespace Events.Medals.Bonus;

/// <summary>
/// Has the multiplier drawn as soon as it shows, spins the small machine to it, and sends it to the boxes.
/// </summary>
public sealed class MedalBonusGameMultiplierPanel : Component
{
    public const string OnMultiplierFlyMsg = "OnMultiplierFlyMsg";

    MedalBonusGameDialog Game => Node.GetAbove<MedalBonusGameDialog>()!;

    protected override void Created() => Node.OnTap("BtnSpin", Spin);

    protected override void Shown()
    {
        Node.Switch("BtnSpin", false);
        if (MedalManager.Instance.pickMultiplier < 1) this.After(1, Spin);
    }

    void Spin()
    {
        Node.Switch("BtnSpin", false);
        Stage.Bus.Send(MedalBonusGameDialog.OnCanCloseMsg, false);
        new MedalBonusGameRequest(new() { ["multiplier"] = true }, new RequestCallback((reply, success) =>
        {
            // Parsed before the Destroyed check, so the manager keeps the result even if the panel
            // has gone.
            if (success) MedalManager.Instance.ParseBonusGameData(reply);
            if (Destroyed) return;
            if (MedalManager.Instance.pickMultiplier is > 0 and var drawn) Game.SpinMultiplier(drawn, () =>
                Stopped(drawn));
            else
            {
                // Without a multiplier the button comes back, so the player can try again by hand.
                Node.Switch("BtnSpin", true);
                Stage.Bus.Send(MedalBonusGameDialog.OnCanCloseMsg, true);
            }
        })).Send();
    }

    void Stopped(int multiplier)
    {
        Stage.Bus.Send(MedalBonusGameDialog.OnCanCloseMsg, true);
        AudioEntity.Instance.PlayEffect("WheelWin");
        Node.Write("FlyPanel/Token/Text", $"x{multiplier}");
        Node.Get<CommonBezierPathMove>("FlyPanel")!.DoMissionStarFly(() =>
        {
            if (Destroyed) return;
            Stage.Bus.Send(OnMultiplierFlyMsg);
            Stage.Bus.Send(MedalManager.OnMedalSwitchMsg);
        });
    }
}
