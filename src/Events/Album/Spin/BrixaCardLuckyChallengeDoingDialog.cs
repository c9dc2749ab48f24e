using Engine.Animation;

namespace Events.Album.Spin;

/// <summary>The track of lucky cards. It climbs from where the player saw it last, and its steps give lucky spins.</summary>
public sealed class BrixaCardLuckyChallengeDoingDialog : UIDialog
{
    readonly List<Node> _steps = [];

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        var season = Album.Season;
        foreach (var (i, step) in season.mLuckyCardChallenge.Index())
        {
            var node = Node.Spawn("ContentPanel/NodePanel", "LuckyChallengeNode");
            node.LocalPosition = new(node.Parent!.Size.X * ((i + 1f) / season.mLuckyCardChallenge.Count - 0.5f), 0);
            node.Put("SpinText", $"+{step.SpinCount}");
            node.Put("LuckyText", $"{step.LuckyCard}");
            _steps.Add(node);
        }
        Node.Tap("ContentPanel/BtnAccept", () => this.CloseThen(static () => Album.Open<BrixaCardLuckySpinDialog>()));

        float from = Math.Min(Album.HistroyCollectedLuckyCard, season.LuckyCardTarget);
        float to = Math.Min(season.CollectedLuckyCard, season.LuckyCardTarget);
        Album.HistroyCollectedLuckyCard = season.CollectedLuckyCard;
        Show(from, quietly: true);
        if (from >= to) return;
        Tween.Run(from, to, 1, cards => Show(cards, quietly: false), delay: 0.6, owner: this).Then(() =>
        {
            if (season.IsLuckyCardTaskDone())
                this.After(1.5, () => this.CloseThen(static () => Album.OpenDialog("BrixaCardLuckyChallengeDoneDialog")));
        });
    }

    /// <summary>The steps stand evenly apart, however many cards lie between them.</summary>
    void Show(float cards, bool quietly)
    {
        var season = Album.Season;
        var (part, before, toCome) = (0f, 0, 0);
        foreach (var (step, node) in season.mLuckyCardChallenge.Zip(_steps))
        {
            part += Math.Clamp((cards - before) / Math.Max(1, step.LuckyCard - before), 0, 1) / _steps.Count;
            before = step.LuckyCard;
            var done = cards >= step.LuckyCard;
            if (!done && step.LuckyCard <= season.CollectedLuckyCard) toCome += step.SpinCount;
            if (done && !quietly && !node.Find("Done")!.ActiveSelf)
            {
                node.Pop();
                AlbumViews.Sound("card_new");
            }
            node.Show("Done", done);
        }
        Node.Bar("ContentPanel/Slider", part, "");
        Node.Put("ContentPanel/Count/Text", $"{(int)cards}/{season.LuckyCardTarget}");
        Node.Put("ContentPanel/BtnAccept/Text", AlbumViews.Spins(Math.Max(0, season.LuckySpinNum - toCome), "LUCKY SPIN"));
    }
}
