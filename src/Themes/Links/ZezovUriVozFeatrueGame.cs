using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>When the respins are over the little machines spin, the cheap kind first; then their prizes are added up.</summary>
public sealed class ZezovUriVozFeatrueGame : LockIndepRepinFeatureGame
{
    /// <summary>A <see cref="VurodIvuZedoMiniMachine"/> for each cell.</summary>
    public ReelMarks? miniMachines;

    public ZezovUriVozFeatrueGame() => (music, prizeTime, jackpotDialogs) = ("Respin_Background", 0.5f, true);

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect(respinIn_Key);

    protected override void OnCounterShown() => Sounds.PlayEffect(respinLeft_Key);

    public override void OnSpinStartStartAction() => Sounds.PlayEffect(linkReelSpin_Key);

    protected override void AddSettlement()
    {
        animationAction.Step(0, () => Stage.Bus.Send(SlotControllerConstants.ShowRespinPanelMsg, false, 0));
        foreach (var line in Reels.awardLines.Where(line => line.jackpotIndex != 0).OrderBy(line => line.awardElement[0].symbolValue))
            animationAction.Step(2.5f, () => Spin(line));
        base.AddSettlement();
    }

    void Spin(AwardLineElement line)
    {
        var number = line.awardElement[0].ReelContronller.IndexOfDisplay;
        if (miniMachines?.At(number) is not { } mark) return;
        (mark.ActiveSelf, mark.SiblingIndex) = (true, int.MaxValue);
        var (spin, table) = (Link!.its[Key(number)].rs, machineController.machineData.machineConfig.GetLineTable("Lines5"));
        var won = line.jackpotIndex switch { 1 => "MAJOR", 2 => "MINOR", 3 => "MINI", _ => Utilities.AbbreviateNumber(line.v) };
        mark.Get<VurodIvuZedoMiniMachine>()!.Play(Json.ToObject<List<List<int>>>(spin[0])!,
            Json.ToObject<List<int>>(spin[1])!.ConvertAll(index => table.GetPayLineAtIndex(index)!), won);
    }
}
