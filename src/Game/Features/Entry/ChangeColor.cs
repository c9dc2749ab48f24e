using Engine.Graphics;
using Engine.Objects;
using Game.Account;

namespace Game.Features.Entry;

/// <summary>The name under a button of the lobby takes the winner club's colour for members.</summary>
public sealed class ChangeColor : Component
{
    public Colour defaultColor = Colour.White, winnerclubColor = new(0xF0FFB3u);

    protected override void Created()
    {
        Listen(BuffDataManager.RefreshBuffMsg, ChangeItemColor);
        ChangeItemColor();
    }

    void ChangeItemColor() => Node.Find("Name")?.Get<Label>()?.Colour =
        BuffDataManager.Instance.CheckBuffExistByKey("WinnerClub") ? winnerclubColor : defaultColor;
}
