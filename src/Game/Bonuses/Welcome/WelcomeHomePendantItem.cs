using Engine.Controls;
using Game.Dialogs;
using Game.Features.Entry;
using Game.Lobby;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>The house in the lobby's strip, with today's progress; it leaves when the week is over.</summary>
public sealed class WelcomeHomePendantItem : PendantItem
{
    protected override void Created()
    {
        FindButtonAndSetOnClick(Node, "", Open);
        Listen(WelcomeHomeManager.OnRefreshWelcomeHomeTaskMsg, RefreshWelcomeHomeTask);
        Listen(UpdataAsset.AssetConfigChanged, RefreshWelcomeHomeTask);
        PlayAnimation("collecting");
        RefreshWelcomeHomeTask();
    }

    void Open()
    {
        // As for the daily bonus: the next gift comes with the new day, and that with the next lobby.
        if (WelcomeHomeManager.IsCollectDaiylyReward() && NewDay.IsDue)
            DialogManagerInstance.OpenSceneExchange(null, null, "Lobby");
        else DialogManagerInstance.OpenNormalDialog<WelcomeHomeMainDialog>(null, null, RefreshWelcomeHomeTask);
    }

    protected override void Update()
    {
        if (Stage.Clock.Frame % 60 != 0) return;
        if (WelcomeHomeManager.Record == null) DestroyPendant();
        else RefreshWelcomeHomeTask();
    }

    public void RefreshWelcomeHomeTask()
    {
        if (Destroyed) return;
        var home = WelcomeHomeManager.Instance;
        var tasks = home.GetTasksOfDay(home.GetWelcomeHomeDay());
        var reached = tasks.Count(static task => task.IsTaskCollect() || task.IsTaskDone());
        Node.Get<Slider>("Slider")!.Value = (float)reached / Math.Max(1, tasks.Count);
        FindTextAndSetText(Node, "Slider/Text", $"{reached}/{tasks.Count}");
        Node.Get<RedPointUI>("RedPoint")!.RefreshUI(home.CountWaiting());
    }
}
