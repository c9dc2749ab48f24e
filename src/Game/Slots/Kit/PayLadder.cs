using Engine.Graphics;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>
/// A machine's dearest line pays at the present bet, from its own file. A row lights up when it is hit.
/// </summary>
public sealed class PayLadder : Component
{
    /// <summary>Places overlap by the margins of round symbols, which framed ones don't have.</summary>
    const float FramedScale = 0.8f;

    /// <summary>How many it shows, and how many dearer ones it leaves to another ladder.</summary>
    public int rows = 8, skip;

    /// <summary>Of how many symbols a pay must be.</summary>
    public int least;

    [Child("Rows")] Node list = null!;
    [Child("Row")] Node template = null!;

    readonly List<(Node Row, string Award, double Pay)> _rows = [];
    MachineData? _shown;

    MachineData? Data => Node.GetAbove<SlotMiddlePanel>()?.Node.GetBelow<MachineController>()?.machineData;

    protected override void Created()
    {
        Listen(SlotControllerConstants.OnBetChange, Show);
        Listen<string>(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, Light);
    }

    protected override void Started() => Show();

    void Show()
    {
        if (Data is not { } data) return;
        if (data != _shown) Fill(_shown = data);
        foreach (var (row, _, pay) in _rows)
            row.Get<Label>("Text")!.Text = Utilities.AbbreviateNumber(Math.Round(pay * data.GetBaseWeight()));
    }

    void Fill(MachineData data)
    {
        foreach (var (row, _, _) in _rows) row.DestroyNow();
        _rows.Clear();
        var pays = data.payTable.allPaytebles.Where(rule => rule.IsListed && !Mixes(rule))
            .SelectMany(rule => rule.awardMap.Select(award =>
                (Rule: rule, Count: award.Key, Pay: (double)award.Value)))
            .Where(pay => pay.Count >= least);
        foreach (var (rule, count, pay) in pays.OrderByDescending(p => p.Pay).Skip(skip).Take(rows))
        {
            var row = Copy.Of(template, list);
            row.ActiveSelf = true;
            var places = row.Find("Symbols")!.Children;
            for (var i = 0; i < places.Count; i++)
            {
                // A rule for several symbols shows them by turns.
                var symbol = data.itemManager.getSymbolInfo(rule.symbolList[i % rule.symbolList.Count]);
                var picture = symbol?.getStringValue("Picture", "") ?? "";
                places[i].Get<Image>()!.Picture = picture;
                var framed = picture.StartsWith("TilePortrait", StringComparison.Ordinal)
                    || symbol?.getBoolValue(ItemManager.IS_WILD, false) == true
                    && !picture.StartsWith("TileBadge", StringComparison.Ordinal);
                if (framed) places[i].Scale = new(FramedScale);
                places[i].ActiveSelf = i < count;
            }
            _rows.Add((row, rule.GetAwardName(count), pay));
        }

        // A line of different wilds pays more by their multipliers: no one amount is true.
        bool Mixes(PaytableElement rule) => rule.symbolList.Count > 1 && rule.symbolList.TrueForAll(symbol =>
            data.itemManager.getSymbolInfo(symbol) is { isWild: true, Mutipler: > 1 });
    }

    void Light(string trigger)
    {
        Show();
        var won = trigger == "win" ? _shown?.awardResult.awardPayLineInfo : null;
        foreach (var (row, award, _) in _rows) row.Get<Lamp>()!.Lit = won?.Exists(line => line.n == award) == true;
    }
}
