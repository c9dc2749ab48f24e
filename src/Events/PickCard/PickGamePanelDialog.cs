using Engine.Animation;
using Engine.Screens;

namespace Events.PickCard;

/// <summary>The fortune teller's table with the level's cards.</summary>
public sealed class PickGamePanelDialog : ShowingUIDialog
{
    public const string CloseMsg = "ClosePickGamePanelDialogMsg";
    const int Columns = 8;

    static readonly string[] Backs = ["star", "crescent-moon", "sun", "sparkles"];

    [Child("ContentPanel/PickNodePanel")] Node table = null!;

    int _level;

    static PickGameManager Board => PickGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic("PickBgMusic");
        CountdownText.Start(Node, "Top/Time/Text", Board.GetExpireDateTime());
        Listen(CloseMsg, Close);
        Listen<int, string>(PickGameManager.TurnedMsg, Turn);
        Listen(PickGameManager.SettledMsg, () => Refresh(1));
        Node.OnTap("Ledge/BtnLevelInfo", static () => Board.OpenDialog("PickGameLevelInfoDialog", init: ShowLevels));
        Refresh(2);
    }

    static void ShowLevels(Component dialog)
    {
        for (var i = 0; dialog.Node.Find($"ContentPanel/Level{i}") is { } item; i++)
        {
            if (!(item.ActiveSelf = i < Board.GetLevelCount())) continue;
            item.Write("Coins/Text", Board.GetLevelCoinsNodeByIndex(i)?.GetCountInLongType() ?? 0);
            item.Switch("Done", i + 1 < Board.LevelIndex);
            item.Switch("Lock", i + 1 > Board.LevelIndex);
        }
        CountdownText.Start(dialog.Node, "ContentPanel/Time/Text", Board.GetExpireDateTime());
    }

    /// <param name="wait">Seconds until a player without picks is sent spinning.</param>
    void Refresh(float wait)
    {
        var coins = Board.GetLevelCoinsNodeByIndex(Board.LevelIndex - 1)?.GetCountInLongType() ?? 0;
        Node.Write("ContentPanel/Coins/Text", (long)Math.Round(coins * (1 + Board.addition)));
        Node.Write("ContentPanel/Level", "LEVEL " + Board.GetLevelProgressText());
        Node.Write("ContentPanel/AdditionText",
            Board.addition > 0 ? FormattableString.Invariant($"+{Board.addition * 100:0}%") : "");
        if (_level != Board.LevelIndex) Deal();
        foreach (var (id, _, hidden) in Board.Places) table.Switch($"PosNode_{id}", hidden);
        this.After(wait, OfferToSpin);
    }

    void OfferToSpin()
    {
        if (Board.HasGameCard() || Board.IsRequesting || DialogManager.Instance.Showing[^1] != this) return;
        Board.OpenDialog("PickGameGoSpinDialog",
            init: dialog => dialog.Node.OnTap("ContentPanel/BtnAccept", Close));
    }

    void Deal()
    {
        _level = Board.LevelIndex;
        foreach (var old in table.Children.ToArray()) old.DestroyNow();
        var places = Board.Places.ToList();
        var columns = places.Count <= Columns ? Columns / 2 : Columns;
        var (rows, scale) = ((places.Count + columns - 1) / columns, (float)Columns / columns);
        foreach (var (i, (id, type, _)) in places.Index())
        {
            var card = table.Add(Templates.Load("PickGameCard")!);
            card.Name = $"PosNode_{id}";
            card.SetAnchors(new(0.5f), new(0.5f));
            card.SizeDelta = new(80, 96);
            card.Scale = new(scale);
            card.AnchoredPosition = new((i % columns - (columns - 1) / 2f) * 92 * scale,
                ((rows - 1) / 2f - i / columns) * 104 * scale);
            MonoFun.FindImageAndSetTexture(card, "Icon", Backs[Math.Abs(type) % Backs.Length]);
            card.OnTap("", () => Board.TestPick(id));
        }
    }

    void Turn(int id, string kind)
    {
        if (table.Find($"PosNode_{id}") is not { } card) return;
        var scale = card.Scale;
        AudioEntity.Instance.PlayEffect("card");
        card.ScaleTo(scale with { X = 0.02f }, 0.18).Then(() =>
        {
            card.Get<Image>("Face")!.Style = "note";
            MonoFun.FindImageAndSetTexture(card, "Icon", kind switch
            {
                "Coins" => "coins-few",
                "PickCard" => "joker",
                "Addition" => "chart",
                "Level" or "Round" => "crystal-ball",
                _ => "dash",
            });
            card.ScaleTo(scale * 1.15f, 0.18);
        });
    }
}
