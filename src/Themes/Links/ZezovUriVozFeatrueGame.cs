using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>
/// When the respins are over the little machines spin, the cheap kind first; then their prizes are added up.
/// </summary>
public sealed class ZezovUriVozFeatrueGame : LockIndepRepinFeatureGame
{
    /// <summary>The symbols from 1 on: mini, minor and major.</summary>
    const int Kinds = 3;

    static readonly string[] Palettes = ["jade", "sapphire", "amethyst"];

    /// <summary>A <see cref="VurodIvuZedoMiniMachine"/> for each cell.</summary>
    public ReelMarks? miniMachines;

    public ZezovUriVozFeatrueGame() => (music, prizeTime, jackpotDialogs) = ("Respin_Background", 0.5f, true);

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect(respinIn_Key);

    protected override void OnCounterShown() => Sounds.PlayEffect(respinLeft_Key);

    public override void OnSpinStartStartAction() => Sounds.PlayEffect(linkReelSpin_Key);

    /// <summary>The jackpot that a kind can win is lit while it spins.</summary>
    protected override void AddReveal()
    {
        var jackpots = Get<OnJackpotProcess>()!;
        var cells = Reels.awardLines.Where(line => line.jackpotIndex != 0);
        foreach (var kind in cells.GroupBy(line => line.awardElement[0].symbolValue).OrderBy(kind => kind.Key))
        {
            var jackpot = Kinds + 1 - kind.Key;
            animationAction.Step(0.5f, () => jackpots.SetJackpotObj(jackpot, true));
            foreach (var line in kind) animationAction.Step(3, () => Spin(line));
            animationAction.Step(0, () => jackpots.SetJackpotObj(jackpot, false));
        }
    }

    void Spin(AwardLineElement line)
    {
        var number = line.awardElement[0].ReelContronller.IndexOfDisplay;
        if (miniMachines?.At(number) is not { } mark) return;
        (mark.ActiveSelf, mark.SiblingIndex) = (true, int.MaxValue);
        var (spin, table) =
            (Link!.its[Key(number)].rs, machineController.machineData.machineConfig.GetLineTable("Lines5"));
        var won = line.jackpotIndex switch
        {
            1 => "MAJOR", 2 => "MINOR", 3 => "MINI",
            _ => Utilities.AbbreviateNumber(line.v),
        };
        mark.Get<VurodIvuZedoMiniMachine>()!.Play(Json.ToObject<List<List<int>>>(spin[0])!,
            Json.ToObject<List<int>>(spin[1])!.ConvertAll(index => table.GetPayLineAtIndex(index)!), won,
                Palettes[line.awardElement[0].symbolValue - 1]);
    }
}
