using System.Runtime.CompilerServices;
using Game.Actions.Activities;
using Game.Actions.Conditions;

namespace Events.ScratchCard;

/// <summary>Plays the free card and offers the paid one; it ends when the second has gone.</summary>
public sealed class OpenScratchCardGameDialog(Dict? para, Dict? log) : QMAction(para, log)
{
    /// <summary>Today's free card hasn't been had.</summary>
    internal static bool IsReady => ActivityRecordManager.Instance.GetActivityRecordNodeByKey(ScratchCard.Key) == null;

    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Add(nameof(OpenScratchCardGameDialog),
            static (para, log) => new OpenScratchCardGameDialog(para, log));
        ConditionTable.Switch("ScratchCardReady", static () => IsReady);
    }

    protected override void Do()
    {
        if (IsReady)
            DialogManagerInstance.OpenNormalDialog<ScratchCardGameDialog>(null, card => card.eventID = eventID, Offer,
                atOnce: true);
        else Offer();
    }

    void Offer() => DialogManagerInstance.OpenNormalDialog<ScratchCardGamePayDialog>(null,
        dialog => dialog.onGroupEndEvent = this, atOnce: true);
}
