/*
 * Recolours its image on each "win" message. Change takes the first pay table rule that names a
 * winning line, so table order decides between several wins, and turns the hue by the palette in
 * that rule's first symbol.
 */
namespace Themes.Links;

/// <summary>Takes the colour of the symbol that has won last.</summary>
public sealed class WinChameleon : Component
{
    /// <summary>By the symbols' palettes, how far its own green is turned.</summary>
    static readonly Dictionary<string, int> Hues = new()
    {
        ["ruby"] = 200, ["topaz"] = 240, ["jade"] = 330, ["sapphire"] = 50, ["amethyst"] = 110,
    };

    /// <summary>
    /// The picture as created; the hue is added to this, so that suffixes do not pile up.
    /// </summary>
    string _skin = "";

    MachineData? Data => Node.GetAbove<SlotMiddlePanel>()?.Node.GetBelow<MachineController>()?.machineData;

    protected override void Created()
    {
        _skin = Get<Image>()!.Picture;
        Listen<string>(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, Change);
    }

    void Change(string trigger)
    {
        if (trigger != "win" || Data is not { } data) return;
        var lines = data.awardResult.awardPayLineInfo;
        var rule = data.payTable.allPaytebles.Find(rule =>
            rule.awardMap.Keys.Any(count => lines.Exists(line => line.n == rule.GetAwardName(count))));
        if (rule == null) return;
        var picture = data.itemManager.getSymbolInfo(rule.symbolList[0])?.getStringValue("Picture", "");
        if (Hues.FirstOrDefault(hue => picture?.Contains($":{hue.Key}", StringComparison.Ordinal) == true)
            is { Key: not null, Value: var turn })
            Get<Image>()!.Picture = $"{_skin}@hue{turn}";
    }
}
