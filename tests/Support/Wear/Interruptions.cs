using System.Text.RegularExpressions;
using Game.Lobby;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Support.Wear;

/// <summary>Counts every dialog that meets a player who only waves them away, from his first arrival on.</summary>
public sealed partial class Interruptions : IOnlooker
{
    /// <summary>Two that only a yes opens, and the farm's attack, which is a picture over reels that go on.</summary>
    static readonly string[] NoDialogs = ["AdvertDialog", "EvaluationRateUsDialog", "DefendFarmAlienDialog"];

    readonly List<Interruption> _row = [];
    readonly HashSet<UIDialog> _seen = [], _uncalled = [];
    bool _counts = true;
    int _bare;

    public List<Row> Rows { get; } = [];
    public int Day { get; set; } = 1;

    /// <summary>What opens from now on belongs to the next row.</summary>
    public void Begin() => _counts = true;

    /// <summary>All that opens meanwhile, or after a short pause, is one row.</summary>
    public void During(PlayedGame game, string moment, Action? doing = null, double pause = 2.5)
    {
        Begin();
        doing?.Invoke();
        while (game.Within(_row.Count > 0 ? 2.5 : pause, () => game.Dialogs.Count > 0)) game.CloseDialogs();
        if (_row.Count > 0) Rows.Add(new(moment, Day, UserProfile.Instance.lv, [.. _row]));
        _row.Clear();
        _seen.Clear();
        _uncalled.Clear();
        _counts = false;
    }

    public void Meets(PlayedGame game, UIDialog dialog, bool wanted)
    {
        // Rules open by a tap on their button alone.
        if (!_counts || dialog is LoadingDialog or WaitingDailogBase or PaytableDialog
            || NoDialogs.Contains(dialog.Node.Name) || IsPlay(dialog) || !_seen.Add(dialog))
            return;
        var sells = dialog is Game.Shop.TradeUIDialog || Selling().IsMatch(dialog.Node.Name)
            || dialog.Node.GetAllBelow<Label>(hidden: false).Exists(static label => label.Text.Contains('$'));
        _row.Add(new(dialog.Node.Name, _uncalled.Contains(dialog), sells, SlotController.Current?.machineGameState
            is { IsInFreeSpin: true } or { IsInBonusGame: true } or { IsInFeatureGame: true }));
    }

    public void Picture(PlayedGame game, string title) { }

    /// <summary>
    /// What the gate has let in has come by itself, and so has what opens while nothing else shows: he taps no buttons.
    /// </summary>
    public void Sees(PlayedGame game)
    {
        var showing = game.Dialogs.Where(static dialog => dialog is not (LoadingDialog or WaitingDailogBase)).ToList();
        if (showing.Count > 0 && _bare > 10) _uncalled.Add(showing[0]);
        _uncalled.UnionWith(Gate.Current.Passed);
        _bare = showing.Count > 0 ? 0 : _bare + 1;
    }

    /// <summary>Big wins, free spins and bonus games are what he came for.</summary>
    static bool IsPlay(UIDialog dialog) =>
        dialog.GetType().Namespace!.Split('.') is ["Game", "Slots", ..] or ["Themes", ..];

    [GeneratedRegex("Sale|Offer|Coupon|Up[Tt]o|Deal|Shop|FinalDay")]
    private static partial Regex Selling();
}
