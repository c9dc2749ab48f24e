using Game.Slots.Kit;

namespace Themes.Locks;

/// <summary>Frames each held reel, with a diamond for each losing spin that it still outlasts.</summary>
public class Vuvir100IReelsAnimation : HeldReelsAnimation
{
    /// <summary>By reel; they play "in" for two diamonds, "1" and "0".</summary>
    public ReelMarks? diamondAnis;

    Vuvir100IMachineData Rules => (Vuvir100IMachineData)Data;

    /// <summary>Shows the reels that were held when the player left, or went on at another bet.</summary>
    public override void OnBetChanged()
    {
        if (machineController is not { Reels: { Count: > 0 } reels } || !Rules.Recall()) return;
        Stop();
        for (var reel = 0; reel < reels.Count; reel++)
        {
            if (Data.awardProcess.ntlv.TryGetValue($"{reel}", out var symbols))
            {
                foreach (var (row, cell) in reels[reel].positionMap)
                    cell.symbolValue = symbols.GetValueOrDefault($"{row}");
                diamondAnis?.Play(reel, 0, Rules.respinReelCount[reel] == 1 ? "1" : "in");
            }
            else if (diamondAnis?.At(reel) is { Active: true })
            {
                diamondAnis.Play(reel, 0, "0");
            }
        }
        FrameHeld();
        // The bet is fixed now.
        State.GiveButtonsBack();
    }

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        postRunAnimationAction.RemoveAll();
        OnReelRespin();
        postRunAnimationAction.Step(0, null, process.OnGameEnd);
        postRunAnimationAction.Play();
    }

    public void OnReelRespin()
    {
        var (counts, fresh) = (Rules.respinReelCount, Data.awardProcess.nwl);
        postRunAnimationAction.Step(fresh.Count > 0 ? 1.5f : counts.Count > 0 ? 0.5f : 0, () =>
        {
            if (fresh.Count > 0) FrameHeld();
            for (var reel = 0; reel < machineController.Reels.Count; reel++)
                if (fresh.ContainsKey($"{reel}")) diamondAnis?.Play(reel, 0, "in");
                else if (counts.GetValueOrDefault(reel) is < 2 and var left
                    && diamondAnis?.At(reel) is { Active: true })
                    diamondAnis.Play(reel, 0, $"{left}");
        }, FrameHeld);
    }
}
