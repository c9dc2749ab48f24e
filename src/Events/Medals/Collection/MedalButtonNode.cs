/*
 * Guards the medals tab behind a level limit and a download, and shows the reason on the lock. A
 * tap, or a message meant for this tab, goes through Fetch, which requests the collection first
 * and selects the tab when the reply comes. The panel is then filled again, so it shows the fresh
 * data.
 */
using Game.Resources;

namespace Events.Medals.Collection;

/// <summary>The profile's tab of medals. It fetches the collection each time before it opens.</summary>
public sealed class MedalButtonNode : CommonButtonNode
{
    float currentProgress;
    bool _asking;

    static MedalManager Medals => MedalManager.Instance;
    static bool Locked => Medals.CheckLimitLevel() || !Medals.IsAllBackLoadBundleLoad();

    protected override void Created()
    {
        base.Created();
        Listen<string, float>(ResourceManager.BackLoadBundleLoadingProgressMsg, OnProgress);
        Listen<string>(ResourceManager.BackLoadBundleLoadedMsg, _ => Node.Switch("Lock", Locked));
        Say(Medals.CheckLimitLevel() ? $"REACH LEVEL {Medals.levelLimit} TO UNLOCK" : "DOWNLOADING...");
        Node.Switch("Lock", Locked);
        // With no machine named, the tab shows until the feature expires; inside a machine, only
        // if that machine has a medal.
        Node.ActiveSelf = MedalManager.Machine == ""
            ? !Medals.IsIndieGameExpire() : Medals.CheckMachineHasMedal(MedalManager.Machine);
    }

    void Say(string text) => Node.Write("LockPanel/Animation/Text", text);

    void OnProgress(string file, float progress)
    {
        if (!Medals.IsMyBackLoadBundle(file) || Medals.CheckLimitLevel()) return;
        // Finished bundles count as 1 each: one of four loaded and the next half done gives (1 +
        // 0.5) / 4 = 0.375.
        var newProgress = (Medals.GetBackLoadBundleLoadedCount() + progress) / Medals.GetAllBackLoadBundleCount();
        // Keeps the shown percentage from falling when a lower progress is reported.
        currentProgress = Math.Max(currentProgress, newProgress);
        Say("DOWNLOADING..." + Utilities.TestPercentString1(currentProgress));
    }

    public override void BtnOnClick()
    {
        if (Locked) Node.Get<AniTipPanel>("LockPanel")!.ShowAniTipsPane();
        else Fetch(base.BtnOnClick);
    }

    public override void OnMessagePress(CommonBtnMessageType btnMessageType)
    {
        if (Is(btnMessageType)) Fetch(() => base.OnMessagePress(btnMessageType));
        else base.OnMessagePress(btnMessageType);
    }

    /// <summary>After a failure the tab shows what is known.</summary>
    void Fetch(Action select)
    {
        // One request at a time; a further press while waiting is dropped, not queued.
        if (_asking) return;
        _asking = true;
        var wait = new AnswerWait();
        new MachineMedalRequest(Medals.GetMedalLevelInfoConfig(), new RequestCallback((_, _) =>
        {
            wait.End();
            _asking = false;
            if (Destroyed) return;
            select();
            targetPanel?.GetBelow<MedalPersonalPanel>()?.OnInit();
        })).Send();
    }
}
