using Engine.Graphics;

namespace Game.Lobby.News;

/// <summary>A label that tells the coins of the gift for looking at all events.</summary>
public sealed class GameNewsCoinsUI : Component
{
    protected override void Created() => Refresh();

    public void Refresh() => MonoFun.SetText_text(Get<Label>(),
        Utilities.ThousandSeparatorNumber((long)EventListDataManager.GetGameNewsCoins()));
}
