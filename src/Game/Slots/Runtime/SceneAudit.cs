using Engine.Screens;
using Game.Slots.Bonus;
using Game.Slots.Design;
using Game.Slots.Panels;

namespace Game.Slots.Runtime;

/// <summary>
/// Looks for components that a machine's rules need and its scene lacks: without them wins are drawn and never paid.
/// </summary>
public static class SceneAudit
{
    /// <summary>Needs a stage; the scene is built, but not shown.</summary>
    public static List<string> Problems(MachineLibrary library, string file, ScreenLibrary screens)
    {
        var data = library.Simulator(file, 1).Data;
        var name = screens.Has(data.machineConfig.name) ? data.machineConfig.name : data.machineConfig.LoadScene;
        if (screens.Build(name) is not { } scene) return [];
        var machines = scene.GetAllBelow<MachineController>();
        var lacks = new List<string>();
        if (machines.Count == 0) lacks.Add("there is no MachineController");
        if (data.NeedsBonusGame && !machines.Exists(machine => machine.bonusGame != null))
            lacks.Add("its rules win a bonus game, but no MachineController has a bonusGame");
        if (data.payTable.scatterGamePay.Exists(rule => rule.IsFreespinAward())
            && scene.GetAllBelow<FreespinGame>().Count == 0)
            lacks.Add("its rules win free spins, but it has no FreespinGame");
        if (data.machineSubConfig.getStringValue("respinModle", "") != ""
            && scene.GetAllBelow<FeatureGame>().Count == 0)
            lacks.Add("its respins have a data set of their own, but it has no FeatureGame");
        if (scene.GetAllBelow<OnJackpotProcess>() is [var shown, ..])
            lacks.AddRange(Jackpots(library.Describe(file).Jackpots, shown, Says(screens, data.machineConfig.name)));
        else if (data.payTable.lineJackpotPays.Count + data.payTable.scaterJackpotPays.Count > 0)
            lacks.Add("its rules win a jackpot, but it has no OnJackpotProcess");
        var place = machines.Count == 0 ? "" : machines[0].Node.Path + ": ";
        scene.Destroy();
        return lacks.ConvertAll(lack => $"content/screens/{screens.FolderOf(name)}/{name}.xml: {place}{lack} ({file})");
    }

    /// <summary>Each jackpot of the description has a plate, and its win is announced by its own name.</summary>
    static IEnumerable<string> Jackpots(List<Dict> jackpots, OnJackpotProcess shown, bool saysNames)
    {
        for (var i = 0; i < jackpots.Count; i++)
        {
            var name = DictionaryUtil.GetDictStringByKey(jackpots[i], "name", $"{i + 1}");
            if (i >= shown.Plates().Count) yield return $"the jackpot {name} has no plate";
            if (!saysNames) continue;
            var picture = shown.NameOf(i);
            // Whoever draws names of his own knows what they say.
            if (picture == "" || picture.StartsWith("jackpots/", StringComparison.Ordinal)
                && !picture.EndsWith("/" + name, StringComparison.OrdinalIgnoreCase))
                yield return $"the jackpot {name} is announced as {(picture == "" ? "a plain JACKPOT" : picture)}: "
                    + "jackpotNumber lacks its picture";
        }
    }

    /// <summary>Some machines have a dialog that tells in another way what was won.</summary>
    static bool Says(ScreenLibrary screens, string machine)
    {
        var own = $"{machine}.{nameof(JackpotWinDialog)}";
        if (!screens.Has(own) || screens.Build(own) is not { } dialog) return true;
        var says = dialog.Find("SettlementPanel/SymbolNumber") is { ActiveSelf: true };
        dialog.Destroy();
        return says;
    }
}
