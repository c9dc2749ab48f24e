using Engine.Animation;
using Engine.Controls;
using Game.Actions;
using Game.Dialogs;

namespace Game.Features.Kit;

/// <summary>
/// A notice of an event that its screen alone describes: invitation, last chance, too many keys. Its button closes it
/// and leads where <see cref="opens"/> says, or tells why it can't; "ContentPanel/Time/Text" counts down.
/// </summary>
public class EventNoticeDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] protected Button? BtnAccept;

    /// <summary>
    /// The event, as <see cref="LiveEvents.Find"/> or the <see cref="NormalFeatureManager"/> knows it.
    /// </summary>
    public string feature = "";

    /// <summary>As for an <see cref="EventDoor"/>; empty only closes.</summary>
    public string opens = "", part = EventDoor.Main;

    /// <summary>Replaces "ContentPanel/Text", with the number of game cards at {0}.</summary>
    public string cardsFormat = "";

    /// <summary>The time left stands at {0}.</summary>
    public string timeFormat = "{0}";
    public TimeForm timeForm = TimeForm.DaysUpper;

    /// <summary>The end of the popup that a list shows: its copy of the action belongs to no popup.</summary>
    [KeepOut] public DateTime ListedUntil = DateTime.MaxValue;

    bool _accepted;

    protected IndieGameBase? Manager => LiveEvents.Find(feature);

    /// <summary>That of the popup which opened it, else the event's.</summary>
    protected virtual DateTime? End =>
        (qmAction?.owner is QMEvent { EndDateTime: var own } ? own : ListedUntil) is var end && end != DateTime.MaxValue
        ? end
        : Manager?.GetExpireDateTime() ?? NormalFeatureManager.Instance.CheckNormalFeature(feature)?.endDateTime;

    protected virtual TimeForm Form => timeForm;

    public override void InitUI()
    {
        base.InitUI();
        var source = Node.Name;
        // Added here it runs before the queue that brought the notice goes on: what comes next waits for the event.
        AddCloseOnClick(() =>
        {
            if (_accepted) Follow(source);
        });
        if (cardsFormat != "")
            MonoFun.FindTextAndSetText(Node, "ContentPanel/Text", Manager?.GetNormalGameCardCountText(cardsFormat));
        // A promotion's notice goes with it: its button would lead to a shop that keeps none of its words.
        if (End is { } end)
            CountdownText.Start(Node, "ContentPanel/Time/Text", end, opens == EventDoor.Shop ? Close : null, timeFormat,
                Form);
        else MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Time", false);
        if (BtnAccept == null) return;
        BtnAccept.Clicked.Add(() =>
        {
            if (!IsBarred()) Accept();
        });
        // A game that takes cards can only be looked at without one.
        if (opens == EventDoor.Main && Manager is { } game && game.GetIndieGameNormalCard_Key() != ""
            && !game.HasGameCard())
            MonoFun.FindTextAndSetText(BtnAccept.Node, "Text", "SHOW ME");
        IsBarred();
    }

    protected virtual void Accept()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        _accepted = true;
        Close();
    }

    /// <summary>The player has accepted, and the notice is gone.</summary>
    /// <param name="source">Its name, for the event log.</param>
    protected virtual void Follow(string source) => EventDoor.Open(feature, opens, part, source);

    /// <summary>While the event can't be entered, the button says why and does nothing.</summary>
    bool IsBarred()
    {
        if (opens is "" or EventDoor.Shop || EventDoor.Obstacle(feature) is not { Length: > 0 } why) return false;
        MonoFun.FindTextAndSetText(BtnAccept!.Node, "Text", why);
        BtnAccept.Interactable = false;
        return true;
    }
}
