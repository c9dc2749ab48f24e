using Engine.Graphics;

namespace Game.Features.Kit;

/// <summary>A label that always shows how many game cards of an event the player has.</summary>
public sealed class EventCards : Component
{
    public string feature = "", cardsFormat = "{0}";

    protected override void Created()
    {
        Listen<IndieGameBase, bool>(IndieGameBase.GameCardsChangedMsg, (_, _) => Show());
        Show();
    }

    void Show() => MonoFun.SetText_text(Get<Label>(),
        LiveEvents.Find(feature)?.GetNormalGameCardCountText(cardsFormat));
}
