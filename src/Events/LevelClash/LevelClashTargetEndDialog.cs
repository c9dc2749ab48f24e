namespace Events.LevelClash;

/// <summary>
/// The goal is reached, or the server has granted a game: the button fetches it and leads to the hoard.
/// </summary>
public sealed class LevelClashTargetEndDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button accept = null!;
    readonly Claim _claim = new();

    static LevelClashManager Clash => LevelClashManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        AudioEntity.Instance.PlayEffect("gift");
        accept.Clicked.Add(Collect);
    }

    void Collect()
    {
        // On its way in it couldn't close.
        if (MUIDisplayState != UIDisplayState.Normal) return;
        var source = DictionaryUtil.GetDictStringByKey(qmAction?.para, "Source");
        if (source == "" && !Clash.CanCollect)
        {
            Close();
            return;
        }
        Dict ask = source == "" ? new() { ["taskId"] = Clash.levelClash!.token,
            ["taskName"] = Clash.levelClash.taskName }
            : new() { ["receiveType"] = source, ["EventID"] = qmAction!.eventID };
        _claim.Send(ask, reply =>
        {
            EventManager.Instance.RemoveServerEventByID(reply);
            Clash.TakeGame(DictionaryUtil.GetObject(reply, source == "" ? "reward" : "CoinBrixaGame"));
            Clash.ParseLevelClash(reply);
            if (Destroyed) return;
            // It stays, unseen, so that whatever waits for it also waits for the game.
            Fade.Out(Node.Find("ContentPanel"));
            LevelClashManager.Open(nameof(LevelClashGameDialog), () => this.After(0, Close));
        }, () =>
        {
            if (!Destroyed) BtnClose!.Node.ActiveSelf = true;
        });
    }
}
