/*
 * Offers the routes and sends the player's choice. InitUI asks the server for the configuration
 * and writes the reward of each route; Choose sends the difficulty, and on success announces it
 * and closes in favour of the main panel. Both replies are handed to the manager before the dialog
 * checks whether it still exists, so its state is kept up even if the player has left.
 */
using Events.Contests;

namespace Events.TopWinner;

/// <summary>The way into the competition: three routes, each with what its goals pay together.</summary>
public sealed class TopWinnerChoiceUIDialog : UIDialog
{
    /// <summary>
    /// The order matters: index + 1 is the difficulty sent and the reward's key, so "Hard" is 3.
    /// </summary>
    static readonly string[] Routes = ["Easy", "Medium", "Hard"];

    bool _chosen;

    static TopWinnerManager Top => TopWinnerManager.Instance;

    public override void InitUI()
    {
        BtnClose = Node.Get<Button>("Top/BtnClose");
        base.InitUI();
        LastCall.CountDown(this, Top.GetExpireDateTime(), "Time left: {0}");
        foreach (var (i, route) in Routes.Index()) Node.OnTap($"ContentPanel/{route}/Btn", () => Choose(i + 1));
        new GetConfigRequest("[TopWinnerType]", new RequestCallback((reply, _) =>
        {
            // The player may have risen since the configuration was sent.
            Top.OnCollectAwardResponse(reply);
            var room = Top.Room(DictionaryUtil.GetIntByKey(reply, "TopWinnerType"));
            if (Destroyed) return;
            // The reply's own rewards come first, then those of the room.
            if ((DictionaryUtil.GetDictionaryValue(reply, "difficulty_reward")
                ?? DictionaryUtil.GetDictionaryValue(room, "difficulty_reward")) is not { } coins) return;
            foreach (var (i, route) in Routes.Index())
                Node.Write($"ContentPanel/{route}/reward",
                    "Reward:" + Utilities.AbbreviateNumber(DictionaryUtil.GetLongByKey(coins, $"{i + 1}")));
        })).Send();
    }

    void Choose(int difficulty)
    {
        var wait = new AnswerWait();
        new ChoiceTaskRequest(difficulty, TopWinnerManager.Key, new RequestCallback((reply, success) =>
        {
            // Ends the wait on failure too.
            wait.End();
            if (!success) return;
            Top.OnCollectAwardResponse(reply);
            // A second successful answer, after two taps, must not announce the choice again.
            if (Destroyed || _chosen) return;
            _chosen = true;
            Stage.Bus.Send(TopWinnerManager.ChosenMsg);
            AddCloseOnClick(static () => Top.OpenIndieGameMainPanelDialog());
            Close();
        }), tellsFailure: true).Send();
    }
}
