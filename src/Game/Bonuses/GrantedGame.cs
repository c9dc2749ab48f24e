using System.Collections;
using Engine.Animation;
using Game.Actions;
using Game.Dialogs;

namespace Game.Bonuses;

/// <summary>
/// An action that opens a free game. Several dialogs follow each other, and the last of them ends it.
/// </summary>
public sealed class GrantedGame(Dict? para, Dict? log, Action<QMAction> open) : QMAction(para, log)
{
    /// <summary>Seconds; longer than from one of its dialogs to the next.</summary>
    const double Gap = 2;

    public static void Add(string type, Action<QMAction> open) =>
        ActionTable.Add(type, (para, log) => new GrantedGame(para, log, open));

    protected override void Do()
    {
        open(this);
        Stage.Current.Routines.Start(EndWithoutDialogs());
    }

    /// <summary>One of them may not open, and whoever waits for the game must go on all the same.</summary>
    IEnumerator EndWithoutDialogs()
    {
        for (var alone = 0.0; alone < Gap; alone += Clock.Step)
        {
            yield return null;
            if (DialogManager.Instance.Showing.Count > 0) alone = 0;
        }
        onEnd();
    }
}
