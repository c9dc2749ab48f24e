using System.Globalization;

namespace Events.Album.Book;

public sealed class BrixaCardsRulesDialog : EventRulesDialog
{
    public const int LuckySpinPage = 1;

    public override void InitUI()
    {
        base.InitUI();
        var end = SystemTime.OnTheWall(BrixaCardGameManager.Instance.GetExpireDateTime())
            .ToString("MMM dd yyyy", CultureInfo.InvariantCulture);
        Node.Write("TablePanel/Viewport/Content/Page3/Season/Text",
            $"This album ends on {end}. Your stars and lucky spins go on.");
    }

    public void InitBrixaCardsRules(int page) => ShowPage(page);
}
