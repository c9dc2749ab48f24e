using System.Collections;
using Game.Actions;
using Game.Dialogs;
using Game.Features.Kit;

namespace Game.Features;

public abstract partial class LiveFeature
{
    /// <summary>Counts the moves, so that the late end of one doesn't free the next.</summary>
    int _move;

    /// <summary>False, and nothing is spent, while another move is under way.</summary>
    public bool Play(Move move)
    {
        if (IsRequesting || IsShut) return false;
        var own = Begin(move);
        if (move.Waits) INotices.Current.OpenWaiting(60, closesItself: true, move);
        else if (move.WaitsAfter is { } patience) INotices.Current.OpenWaitingAfter(patience, 60, move);
        var ask = new Dict(move.Ask);
        ask.TryAdd("receiveType", GetIndieGame_Key());
        Kit.Claim.Ask(ask, reply =>
        {
            INotices.Current.CloseWaiting(move);
            Answered(move, own, reply);
        }, late: reply =>
        {
            if (IsRequesting) Resync();
            else Answered(move, Begin(move), reply);
        });
        return true;
    }

    /// <summary>A tap on a board that still shows the last move counts after it, if nothing covers the board.</summary>
    public void WhenFree(UIDialog board, Action tap)
    {
        board.Run(Take());

        IEnumerator Take()
        {
            while (IsRequesting && DialogManager.Top == board) yield return null;
            if (DialogManager.Top == board) tap();
        }
    }

    /// <summary>A move that costs nothing, such as collecting a prize.</summary>
    /// <param name="taken">Takes the whole reply; the next move may begin by then.</param>
    public bool Claim(Dict ask, Action<Dict> taken, Action? failed = null)
    {
        Dict answer = [];
        return Play(new()
        {
            Ask = ask,
            Take = (reply, _) => answer = reply,
            Settle = success =>
            {
                if (success) taken(answer);
                else failed?.Invoke();
            },
        });
    }

    /// <summary>The reply of a move, before the move itself takes it.</summary>
    protected virtual void OnMoveAnswered(Dict reply) { }

    int Begin(Move move)
    {
        IsRequesting = true;
        move.Spend?.Invoke();
        return ++_move;
    }

    void Answered(Move move, int own, Dict? reply)
    {
        Dict? section = null;
        Safely.Call(() => section = reply == null ? null : GetIndieGameDict(reply), GetType().Name);
        if (section == null)
        {
            if (reply != null && move.Complaint != null) CloudReport.LogCodeException(move.Complaint);
            move.GiveBack?.Invoke();
            Settle(move, own, false);
            return;
        }
        var fits = false;
        Safely.Call(() =>
        {
            OnMoveAnswered(reply!);
            if (move.Check?.Invoke(section) == false) return;
            move.Take?.Invoke(reply!, section);
            fits = true;
        }, GetType().Name);
        if (!fits)
        {
            Settle(move, own, false);
            if (!move.Mends) INotices.Current.OpenNetworkError(null);
            Resync();
        }
        else if (move.Show == null) Settle(move, own, true);
        else Run(SettleAfter(Run(move.Show(reply!, section)), move, own));
    }

    /// <summary>Apart from the showing, so that an error in that still ends the move.</summary>
    IEnumerator SettleAfter(Routine showing, Move move, int own)
    {
        yield return Wait.Until(() => showing.Done);
        Settle(move, own, true);
    }

    void Settle(Move move, int own, bool success)
    {
        if (own == _move) IsRequesting = false;
        move.Settle?.Invoke(success);
    }

    /// <summary>The server is a move ahead of the game.</summary>
    protected virtual void Resync() => UpdateStatus();
}
