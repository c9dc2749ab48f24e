namespace Themes.Classic;

/// <summary>
/// Geode Grotto: has each reel lit in its gem's colour: while a later reel keeps the player waiting, and under a line
/// of gems.
/// </summary>
public class DudivEdeVedaMachineController : MachineController
{
    public const string PlaySymbolBonusAnimationMsg = "PlaySymbolBonusAnimationMsg",
        StopSymbolBonusAnimationMsg = "StopSymbolBonusAnimationMsg";

    /// <summary>The gems are the symbols 0 to this.</summary>
    const int LastGem = 2;

    public override bool StartRun()
    {
        if (State == GameState.READY) PutOut();
        return base.StartRun();
    }

    public override void OnAllReelsStop()
    {
        base.OnAllReelsStop();
        var gems = reelsAnimation.awardLines.Find(line =>
            line.awardElement.TrueForAll(cell => cell.symbolValue is >= 0 and <= LastGem));
        if (gems == null) PutOut();
        for (var i = 0; i < gems?.awardElement.Count; i++)
            Stage.Bus.Send(PlaySymbolBonusAnimationMsg, i, gems.awardElement[i]);
    }

    public override void OnAnticipationAnimationPlay(int anticipationReelIndex)
    {
        for (var i = 0; i < anticipationReelIndex; i++)
        {
            var reel = i;
            reelsAnimation.PlayBonusAnimation(reel, machineData.smartSoundGroup.smartEffectResult.getReelResult(reel),
                Reels[reel].positionMap, cell => Stage.Bus.Send(PlaySymbolBonusAnimationMsg, reel, cell));
        }
    }

    void PutOut()
    {
        for (var reel = 0; reel < Reels.Count; reel++) Stage.Bus.Send(StopSymbolBonusAnimationMsg, reel);
    }
}
