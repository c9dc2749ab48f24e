using System.Globalization;

namespace Events.Album.Book;

public sealed class BrixaCardsRulesDialog : EventRulesDialog
{
    public const int LuckySpinPage = 1;

    public override void InitUI()
    {
        base.InitUI();
        // The last day that it can be played on: it ends in the night after that.
        var end = BrixaCardGameManager.Instance.GetExpireDateTime().AddTicks(-1)
            .ToString("MMM dd yyyy", CultureInfo.InvariantCulture);
        Node.Write("TablePanel/Viewport/Content/Page3/Season/Text",
            $"This album ends on {end}. Your stars and lucky spins go on.");
    }

    public void InitBrixaCardsRules(int page) => ShowPage(page);
}
