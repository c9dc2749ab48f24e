using Game.Actions;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Slots.Runtime;
using Game.Tasks;

namespace Game.Features;

public abstract partial class IndieGameBase
{
    /// <summary>
    /// Sent with the manager and whether a spin has done it, whenever the score of any event changes.
    /// </summary>
    public const string GameCardsChangedMsg = "GameCardsChangedMsg";

    /// <summary>While a spin's reply is read: what it earns is shown when the reels have stopped.</summary>
    internal bool IsReadingSpin;

    /// <summary>For fewer cards nobody is called away from the reels.</summary>
    const int WorthAVisit = 5;

    /// <summary>
    /// So many cards bring an invitation. Once it has come, none does until he has played some, also in later games.
    /// </summary>
    int InvitesAt
    {
        get => SharedPrefs.GetInt(InvitesKey, WorthAVisit);
        set => SharedPrefs.SetInt(InvitesKey, value);
    }

    protected string InvitesKey => GetIndieGame_Key() + "InvitesAt";

    /// <summary>Its task of the day, if it sets one.</summary>
    public DashTask Dash => field ??= new(this);

    /// <summary>Spins earn cards; an event that has more to read adds to this.</summary>
    public override void OnSpinResponse(Dict? reply) => RefreshScore(reply);

    /// <summary>Purchases and rewards may hold cards.</summary>
    public override void OnDealResponse(Dict? reply) => RefreshScoreAndSendMag(reply);

    /// <summary>
    /// A move that costs game cards. False without enough of them, or while another move is under way.
    /// </summary>
    public bool PlayCard(Move move, int cards = 1) => Score >= cards && Play(move with
    {
        Spend = (() => AddCards(-cards)) + move.Spend,
        GiveBack = (() => AddCards(cards)) + move.GiveBack,
    });

    /// <summary>A move that costs gems. False without enough of them, or while another move is under way.</summary>
    public bool PlayGems(Move move, long gems)
    {
        // The late answer to a request that was sent again brings a balance that is without them already.
        var (ask, giveBack) = (new Dict(move.Ask), (Action?)null);
        return UserProfile.Instance.gems >= gems && Play(move with
        {
            Ask = ask,
            Spend = (() =>
            {
                if (giveBack == null) giveBack = UserProfile.Instance.SpendGems(gems, ask);
                else UserProfile.Instance.JustSendMessageGems();
            }) + move.Spend,
            GiveBack = (() => giveBack?.Invoke()) + move.GiveBack,
        });
    }

    /// <summary>Finishes a task at once. The gems go now, and come back when the request fails.</summary>
    /// <param name="paras">Further fields; they win over the request's own.</param>
    public virtual void UseGemsComplete(long gems, BaseTask? task, Action<Dict?, bool>? callback, Dict? paras = null)
    {
        if (task == null) return;
        var profile = UserProfile.Instance;
        var fields = new Dict { ["taskID"] = task.token, ["taskName"] = task.taskName, ["useGems"] = gems };
        foreach (var (key, value) in paras ?? []) fields[key] = value;
        var giveBack = profile.SpendGems(Math.Min(gems, profile.gems), fields);
        new UpdateStatusRequest("task", null, new RequestCallback((reply, success) =>
        {
            // The record in the reply is the word on them, or a newer one: the task may have cost nothing any more.
            if (success) profile.JustSendMessageGems();
            else giveBack();
            callback?.Invoke(reply, success);
        }), fields).Send();
    }

    protected override void OnMoveAnswered(Dict reply)
    {
        RefreshScore(reply);
        Dash.Read(reply);
    }

    void AddCards(int count)
    {
        Score += count;
        SendIndieGameKeyCountChangeMsg();
    }

    /// <summary>Invites the player in, at most <see cref="OpenCount"/> times in a row.</summary>
    protected void OpenStartNotice(string screen, Action? closed = null)
    {
        // Automatic spins and other news leave it to the red dot on its button. A full bag has a notice of its own.
        if (BetweenSpins.Automatic || EventManager.Instance.KeepsNews || IsSpinCardMaxCount()
            || GetGameCardCount() < InvitesAt || ShowingUIDialog.IsShowing || !IsShowStartDialogTime())
        {
            closed?.Invoke();
            return;
        }
        InvitesAt = int.MaxValue;
        OpenBetweenSpins(screen, closed, HasGameCard);
    }

    /// <summary>Says once that spins give no more cards, each time their number has climbed to the most.</summary>
    protected void OpenOverSpinCountNotice(string screen, Action? closed = null)
    {
        if (!mCheckOverSpinCount || !IsSpinCardMaxCount())
        {
            closed?.Invoke();
            return;
        }
        mCheckOverSpinCount = false;
        OpenBetweenSpins(screen, closed, IsSpinCardMaxCount);
    }

    /// <param name="holds">The player may have played his cards before its turn comes, or earned more.</param>
    void OpenBetweenSpins(string screen, Action? closed, Func<bool> holds) =>
        BetweenSpins.Announce(() =>
        {
            // The round may have ended meanwhile.
            if (IsIndieGameExpire() || !holds()) closed?.Invoke();
            else OpenDialog(screen, closed, atOnce: false, "Start");
        });
}
