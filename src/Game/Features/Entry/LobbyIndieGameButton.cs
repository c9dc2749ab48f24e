using Game.Features.Kit;

namespace Game.Features.Entry;

/// <summary>An event in the lobby's strip, with the time that is left and the game cards that wait.</summary>
public class LobbyIndieGameButton : BackLoadButton
{
    const float StripEnd = 540;
    static readonly TimeSpan LastHour = TimeSpan.FromHours(1);

    /// <summary>As for an <see cref="EventDoor"/>.</summary>
    public string opens = EventDoor.Main, part = EventDoor.Main;

    protected override string RestingClip =>
        GetGameManagerInstance()?.GetExpireDateTime() - ServerTime.Now < LastHour ? "urgent" : Normal;

    protected override void Created()
    {
        base.Created();
        if (GetGameManagerInstance() is not { } game) return;
        CountdownText.Start(Node, "ExpireTIme/Text", game.GetExpireDateTime());
        OnCardsChanged(false);
    }

    protected override void Update()
    {
        base.Update();
        if (currentTrigger == Normal && RestingClip != Normal) RefreshButtonUI();
    }

    protected override void OnCardsChanged(bool bySpin) =>
        Node.Get<RedPointUI>("RedPoint")?.RefreshUI(GetGameManagerInstance()?.GetGameCardCount() ?? 0);

    public override void OnButtonClick()
    {
        if (opens == EventDoor.Main) base.OnButtonClick();
        else GetGameManagerInstance()?.OpenDialog(opens, part: part);
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    }

    /// <summary>At the strip's ends the tip moves in, to stay on the screen.</summary>
    public virtual void OnAfterSetPendant() => MonoFun.SetRectTransformPosX(Node.Find("LockTipPanel"),
        Node.Parent?.LocalPosition.X switch { > StripEnd => -24, < -StripEnd => 24, _ => 0 });
}
