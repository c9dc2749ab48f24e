using Game.Actions;

namespace Game.Bonuses;

/// <summary>
/// An action that opens a free game. Several dialogs follow each other, and the last of them ends it.
/// </summary>
public sealed class GrantedGame(Dict? para, Dict? log, Action<QMAction> open) : QMAction(para, log)
{
    public static void Add(string type, Action<QMAction> open) =>
        ActionTable.Add(type, (para, log) => new GrantedGame(para, log, open));

    protected override void Do() => open(this);
}
