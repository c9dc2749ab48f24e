namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>
/// The club's wheel decides the kind of the free spins; beside it stands the player who will play them.
/// </summary>
public class Vorodu4VireDizadBonusGame : WheelBonusGame
{
    public override void OnGameAwake() => jackpotText = Node.Find("Pools")!.GetAllBelow<IncreaseText>();

    Vorodu4VireDizadBonusAward Award => (Vorodu4VireDizadBonusAward)bonusAward;

    public override RandomStrip<int>? WheelData() => Data.NeedTable(Vorodu4VireDizadBonusData.Wheel);

    public override void ChangeText(Label text, double v)
    {
        var (jackpot, super) = Vorodu4VireDizadBonusData.Meaning((int)v);
        text.Write(super == 1 ? "SUPER" : "FREE", "1f3b5@castGold");
        if (jackpot >= 0) text.Write(text.Text, jackpot == 0 ? "1f451@vivid" : "1f48e@vivid");
    }

    public override void OnEnterGame()
    {
        foreach (var item in Node.GetAllBelow<Vorodu4VireDizadBonusItem>()) item.OnEnterGame(Award.m);
        base.OnEnterGame();
        this.After(MoveTime, ((Vorodu4VireDizadMachineController)machineController).StopAnimation);
    }

    public override void OnWheelEnd()
    {
        Sounds.PlayEffect(Win);
        PlayWheelAnimation("win");
        this.After(3, Award.j < 0 ? OnGameEnd : WinJackpot);
    }

    // The pool has grown since the draw.
    void WinJackpot()
    {
        Award.v = Data.GetJackpotAwardWithCoins(Award.j);
        this.ShowJackpot(Award.j, WinCoins, OnGameEnd, last: true);
    }
}
