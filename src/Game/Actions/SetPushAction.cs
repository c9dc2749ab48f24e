using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Actions;

/// <summary>
/// Leads the player to the system's settings for reminders, and ends when they are back. Once reminders are on, the
/// event behind it is done.
/// </summary>
public sealed class SetPushAction(Dict? para, Dict? log) : QMAction(para, log)
{
    const string Back = "OnApplicationResume";

    bool IsDoing;

    [ModuleInitializer]
    internal static void Register() =>
        ActionTable.Add(nameof(SetPushAction), static (para, log) => new SetPushAction(para, log));

    protected override void Do()
    {
        if (!QMCross.OpenNotificationSetting()) onEnd();
        else if (!IsDoing)
        {
            IsDoing = true;
            Stage.Current.Bus.Listen(Back, Resumed);
        }
    }

    void Resumed()
    {
        IsDoing = false;
        Stage.Current.Bus.Forget(Back, Resumed);
        if (QMCross.NotificationsEnabled()) EventManager.Instance.RemoveServerEventByID(eventID);
        onEnd();
    }
}
