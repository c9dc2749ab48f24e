using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>The cells that started the respins keep their grey look until they change, one a second.</summary>
public sealed class DavazUvadAdazudiRedidedController : LockIndepRepinController
{
    List<string> TriggerPoints => ((DavazUvadAdazudiRedidedMachineData)machineData).triggerPoints;

    public override void LayoutFixedReels()
    {
        foreach (var key in TriggerPoints) HoldCell(Number(key), DavazUvadAdazudiRedidedMachineData.QuickChange);
    }

    /// <summary>Answers the seconds that it takes.</summary>
    public float Change()
    {
        foreach (var (turn, key) in TriggerPoints.Index())
            this.After(turn + 0.4, () =>
            {
                var (cell, symbol) = (Number(key), Process.ntlv[key]["0"]);
                AudioEntity.Instance.PlayEffect("bianhuan");
                Reels[cell].positionMap[0].symbolValue = symbol;
                HoldCell(cell, symbol);
            });
        return TriggerPoints.Count + 0.4f;
    }
}
