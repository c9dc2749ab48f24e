/*
 * Shows one place of the board and reacts to the manager's messages. PosNodeInit ties the card to
 * its place; the triggers and the turn then concern it only while that place is the manager's
 * current pick. Turn draws the result that the manager has stored, and OnHide takes the card away.
 */
namespace Events.PickCard;

/// <summary>One card on the table. It quivers while the server is asked, turns over, and goes.</summary>
public sealed class PickBtnPosNode : PlayAnimatorMono
{
    PickButtonNode? mPickButtonNode;

    /// <summary>The pictures on the cards' backs, by the type of their place.</summary>
    public List<string> pickBtnSpriteList = [];

    static PickGameManager Board => PickGameManager.Instance;
    /// <summary>
    /// Without a place the left side is null, which equals no id, so an emptied card ignores the
    /// messages.
    /// </summary>
    bool IsPicked => mPickButtonNode?.Id == Board.CurrentPickBtnId;

    protected override void Created()
    {
        base.Created();
        Listen(PickGameManager.TurnedMsg, Turn);
        Listen<string>(PickGameManager.TriggerMsg, trigger =>
        {
            if (IsPicked) PlayAnimation(trigger);
        });
    }

    public void PosNodeInit(PickButtonNode place)
    {
        mPickButtonNode = place;
        if (pickBtnSpriteList.ElementAtOrDefault(place.Type) is { } picture)
            MonoFun.FindImageAndSetTexture(Node, "Back/Icon", picture);
    }

    public void OnHide()
    {
        if (!Node.Active) return;
        // Cleared before the animation, so that a later "idle" can't interrupt the card's leaving.
        mPickButtonNode = null;
        // A card that was turned over leaves as "taken", one still face down as "hide".
        PlayAnimation(currentAniTrigger == "turn" ? "taken" : "hide");
        this.After(0.2f, () => Node.ActiveSelf = false);
    }

    void Turn()
    {
        if (!IsPicked || Board.mButtonResultNode is not { } result) return;
        // A "PickCard" result with a count of 3 shows the joker and "+3"; a type not listed here
        // counts as empty.
        var (picture, text) = result.Type switch
        {
            "Coins" => ("coins-few", Utilities.AbbreviateNumberWithOneF(result.GetCount())),
            "PickCard" => ("joker", $"+{result.GetCountInLongType()}"),
            "Addition" => ("chart", "+" + Utilities.TestPercentString(result.GetCount())),
            "Level" or "Round" => ("crystal-ball", "WIN!"),
            _ => ("dash", "EMPTY"),
        };
        MonoFun.FindImageAndSetTexture(Node, "WinItem/Icon", picture);
        Node.Write("WinItem/Text", text);
        // Last among its siblings, which puts it above the other cards.
        Node.SiblingIndex = Node.Parent!.Children.Count - 1;
        AudioEntity.Instance.PlayEffect("pick1");
        PlayAnimation("turn");
        this.After(1.2f, OnHide);
    }
}
