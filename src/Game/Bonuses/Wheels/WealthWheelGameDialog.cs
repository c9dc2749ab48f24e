/*
 * Runs a granted prize wheel on which a light circles and stops at a drawn sector. The granting
 * action is registered at start-up; it reads the configured entries, which Positions arranges into
 * a ring, and Build draws one sector for each. Pressing the button draws the winner, runs the
 * light to it and opens one of two prize dialogs. The list _positions links these steps: an index
 * in it names both a prize and the sector that shows it.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Engine.Controls;
using Game.Actions.Awards;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Wheels;

/// <summary>
/// A granted wheel of awards, round which a light runs. Its best two prizes stand twice, at half their weight.
/// </summary>
public sealed class WealthWheelGameDialog : UIDialog
{
    /// <summary>
    /// Fourteen entries make a ring of sixteen, since two of them are placed twice.
    /// </summary>
    const int Entries = 14;

    List<Dict> _positions = [];

    /// <summary>Ends the action that granted it, when the prize has been collected.</summary>
    Action? _end;

    [ModuleInitializer]
    internal static void Register() => GrantedGame.Add("OpenWealthWheelGameDialog", static action =>
    {
        // A wheel that lacks entries must not open: it couldn't be left.
        var positions = Configured(DictionaryUtil.GetDictStringByKey(action.para, "WheelData", "default"));
        BonusViews.Open<WealthWheelGameDialog>(dialog =>
        {
            (dialog.paras["EventID"], dialog._end) = (action.eventID, action.onEnd);
            dialog.Build(positions);
        });
    });

    static List<Dict> Configured(string key) =>
        Positions(QMConfig.Instant.GetListValue("WealthWheelGame", "WheelDataList", key) ?? []);

    /// <summary>Entries 0 to 6, 13, 0, then 7 onward.</summary>
    public static List<Dict> Positions(List<object?> entries)
    {
        // The entries are copied because their weights are changed below, and the configuration
        // has to keep its own.
        var positions = entries.OfType<Dict>().Select(static entry => entry.Copy()).ToList();
        if (positions.Count < Entries) throw new InvalidDataException("The wealth wheel needs fourteen entries");
        // Both places of a doubled prize hold the same dictionary, so halving it once covers the
        // two: a weight of 10 counts as 5 and 5. The division is whole, so 5 counts as 2 and 2.
        Dict[] twice = [positions[Entries - 1], positions[0]];
        foreach (var entry in twice) entry["Weight"] = DictionaryUtil.GetLongByKey(entry, "Weight") / 2;
        // With fourteen entries, entry 0 lands at 0 and 8 and entry 13 at 7 and 15, which puts the
        // copies opposite each other.
        positions.InsertRange(Entries / 2, twice);
        return positions;
    }

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        SetMyBackGroundMusic("Wheel_bgm");
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () => Run(OnBtnAcceptClick()), repeat: false);
    }

    protected override void Started()
    {
        base.Started();
        // Covers a dialog that was opened without the granting action and so has no positions yet.
        if (_positions.Count == 0) Build(Configured("default"));
    }

    void Build(List<Dict> positions)
    {
        _positions = positions;
        var face = Node.Find("ContentPanel/Wheel/Sectors")!;
        foreach (var (index, position) in _positions.Index())
        {
            var sector = face.Add(Templates.Load("WealthWheelGameSectorUI")!);
            // Sixteen positions stand 22.5 degrees apart, so index 4 is turned by -90.
            sector.Rotation = -360f * index / _positions.Count;
            var award = AwardNodeManager.CreateAwardNodeByDict(DictionaryUtil.GetDictionaryValue(position, "Value"))!;
            var coins = CoinAwards.Has(award.Type);
            // Index 0 and the one half a ring further, 8 of 16, show the crown if their award is
            // coins. Both are entry 0, whose amount is also the headline prize below.
            FindImageAndSetTexture(sector, "Icon",
                coins ? index % (_positions.Count / 2) == 0 ? "crown" : "coin" : award.Picture);
            FindTextAndSetText(sector, "Text",
                coins ? Utilities.AbbreviateNumberWithOneF(award.GetCount()) : award.Caption());
            if (index == 0) BonusViews.Roll(Node, "ContentPanel/Prize/Amount/Text", award.GetCountInLongType());
        }
    }

    IEnumerator OnBtnAcceptClick()
    {
        Node.Get<Button>("ContentPanel/BtnAccept")!.Interactable = false;
        // The drawn index also selects a child of Sectors, so that node must hold the sectors
        // alone, in the order of _positions.
        var won = RunningLight.Draw(_positions, nameof(AddCoinType.WealthWheelGame));
        yield return new RunningLight(Node.Find("ContentPanel/Wheel/Sectors")!.Children, "SpecialRewardsRun")
            .Run(won, laps: 3);
        List<object?> reward = [_positions[won]["Value"]];
        // Shop coins have a dialog that credits them itself, while other awards go to the one that
        // offers them for collection. Either receives _end, so the granting action waits for the
        // prize dialog and not for this one.
        if (AwardNodeManager.GetAwardNodeFromRewardListByType(reward, "ShopCoins") is { } coins)
            BonusViews.Open<WealthWheelGameShopCoinsDialog>(dialog => dialog.RefreshUI(coins, paras), _end);
        else BonusViews.Open<WealthWheelGameAwardDialog>(dialog => dialog.RefreshUI(reward, paras), _end);
        this.After(0.5, ForceClose);
    }
}
