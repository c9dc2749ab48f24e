/*
 * Builds the paytable's pages from the machine's data before the base dialog sets itself up. Fill
 * makes three groups in order: rules, pays and lines. For each, Pages divides the entries, NewPage
 * adds a page and its point, New copies a card for each entry, and Spread lays the cards out.
 * Spread comes last for each page, because it needs all cards in place and takes its scale from
 * the first one's size.
 */
using System.Numerics;
using System.Text;
using Engine.Graphics;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// What a machine pays, on pages made of its own file: what is special about it, all pays at the present bet, and the
/// lines. A machine's screen may hold pages of its own; they come first.
/// </summary>
public class MachinePaytableDialog : PaytablePointDialog
{
    const int RulesOnPage = 3, PaysOnPage = 9, LinesOnPage = 25;
    const float Gap = 12, Largest = 1.6f, PayHeight = 32;

    /// <summary>
    /// Copied for each page of pays and of lines, each special symbol, each pay, each line, and each page's point.
    /// </summary>
    public Node? pays, lines, rule, pay, line, point;

    public override void InitUI()
    {
        // Without a living machine no pages are made, and the screen keeps those it already holds.
        if (SlotController.Current?.machineGameState?.machineController.Living()?.machineData is { } data) Fill(data);
        base.InitUI();
    }

    void Fill(MachineData data)
    {
        var rules = Rules(data);
        foreach (var some in Pages(rules, RulesOnPage))
        {
            var page = NewPage(pays);
            for (var i = 0; i < some.Length; i++)
            {
                var card = New(rule, page);
                MonoFun.FindImageAndSetTexture(card, "Icon", some[i].Picture);
                MonoFun.FindTextAndSetText(card, "Title", some[i].Title);
                MonoFun.FindTextAndSetText(card, "Text", some[i].Text);
            }
            Spread(page);
        }
        var paying = data.payTable.allPaytebles.Where(static p => p.IsListed);
        foreach (var some in Pages([.. paying], PaysOnPage))
        {
            var page = NewPage(pays);
            // The element with the most awards sets the height for the whole page: three awards
            // need 3 × 32 = 96, unless the card is taller anyway. Spread measures the first card
            // only, so all must have the same height.
            var height = PayHeight * some.Max(element => element.awardMap.Count);
            foreach (var element in some)
            {
                var card = New(pay, page);
                card.Size = new(card.Size.X, MathF.Max(card.Size.Y, height));
                ShowPay(card, element, data);
            }
            Spread(page);
        }
        // Machines that don't pay by lines, or have a single one, get no pages of lines.
        if (data.lineTable is not { tableType: LineTable.TableType.Line } table || table.TotalPayLineCount() < 2)
            return;
        var rows = Math.Max(data.machineSubConfig.GetYReelCount(0), data.machineSubConfig.GetReelLenth(0));
        // The number runs on across pages. If the lines on 7 rows pass only rows 2 to 4, two rows
        // are unused at each end: the picture gets 7 - 2 × 2 = 3 rows, and row 2 becomes its
        // lowest.
        var (number, unused) = (0, UnusedRows(table, rows));
        foreach (var some in Pages([.. table.PayLines()], LinesOnPage))
        {
            var page = NewPage(lines);
            foreach (var way in some)
            {
                var shown = New(line, page);
                MonoFun.FindTextAndSetText(shown, "Number", $"{++number}");
                if (shown.GetBelow<LinePicture>() is { } picture) picture.Show(way, rows - 2 * unused, unused);
            }
            Spread(page);
        }
    }

    /// <summary>How many rows at the top and at the bottom no line passes, as on a drum. Three always stay.</summary>
    static int UnusedRows(LineTable table, int rows) => table.PayLines()
        .SelectMany(way => Enumerable.Range(0, way.GetSize()).Select(way.RowNumberAt))
        .Aggregate(Math.Max(0, (rows - 3) / 2), (unused, row) => Math.Min(unused, Math.Min(row, rows - 1 - row)));

    /// <summary>As few pages as will do, about equally full.</summary>
    static IEnumerable<T[]> Pages<T>(List<T> all, int most)
    {
        // Both divisions round up. Ten pays with nine to a page make two pages of five, not nine
        // and one. An empty list gives no page, which also keeps the second division from dividing
        // by zero and Spread from getting a page without cards.
        var pages = (all.Count + most - 1) / most;
        return pages == 0 ? [] : all.Chunk((all.Count + pages - 1) / pages);
    }

    /// <summary>The cards fill their page: in the rows that let them grow most, each row from edge to edge.</summary>
    static void Spread(Node page)
    {
        // Each cell includes one gap, but the last in a row needs none, so the room is widened by
        // one gap to match.
        var (cards, room) = (page.Children, page.Size + new Vector2(Gap));
        var own = cards[0].Size + new Vector2(Gap);
        // The scale at which the cards fit in so many rows, by height or width, whichever is
        // tighter. The fullest row counts: five cards in two rows are three across.
        float Fit(int rows) => MathF.Min(room.Y / rows / own.Y, room.X / ((cards.Count + rows - 1) / rows) / own.X);
        var rows = Enumerable.Range(1, cards.Count).MaxBy(Fit);
        // Few cards would otherwise be blown up to fill the page.
        var scale = MathF.Min(Largest, Fit(rows));
        // Each row takes its share of the cards still left: five in two rows go 2, then 3.
        for (int row = 0, next = 0; row < rows; row++)
        {
            // The upper rows hold the dear ones, and one card less where it doesn't come out even.
            var count = (cards.Count - next) / (rows - row);
            var cell = room / new Vector2(count, rows);
            for (var i = 0; i < count; i++)
            {
                // The size is divided by the scale, so that the scaled card fills its cell less
                // the gap.
                var card = cards[next++];
                (card.Size, card.Scale) = ((cell - new Vector2(Gap)) / scale, new(scale));
                // Measured from the middle: three cards lie at -1, 0 and 1 cell widths, two rows
                // at half a cell above and below.
                card.AnchoredPosition = cell * new Vector2(i - (count - 1) / 2f, (rows - 1) / 2f - row);
            }
        }
    }

    /// <summary>As the machine's file explains itself; else each special symbol once, with what it does.</summary>
    static List<(string Picture, string Title, string Text)> Rules(MachineData data)
    {
        List<(string Picture, string Title, string Text)> rules =
        [
            .. (DictionaryUtil.GetListValue(data.machineConfig.PlistDict, "Explains") ?? []).OfType<Dict>()
                .Select(card => ($"{card["Picture"]}", $"{card["Title"]}", $"{card["Text"]}")),
        ];
        // One explanation in the machine's file is enough to replace all the texts made below.
        if (rules.Count > 0) return rules;
        // Wilds come first; the sort is stable, so the others keep their order.
        foreach (var (index, symbol) in data.itemManager.elementInfos.OrderBy(
            s => s.Value.getBoolValue(ItemManager.IS_WILD, false) ? 0 : 1))
        {
            var picture = symbol.getStringValue("Picture", "");
            // A symbol without a picture couldn't be recognised on a card.
            if (picture == "") continue;
            if (symbol.getBoolValue(ItemManager.IS_WILD, false))
            {
                var times = symbol.getIntValue(ItemManager.MUTIPLER, 1);
                rules.Add((picture, "WILD",
                    "Stands for all paying symbols." + (times > 1 ? $" Wins with it pay {times} times as much." : "")));
            }
            else if (data.payTable.scatterGamePay.Find(p => p.IsFreespinAward()
                && p.symbolList.Contains(index)) is { } free)
            {
                // Both lists go by rising count, so that they match: awards of 8, 12 and 20 for 3,
                // 4 and 5 read "3, 4, 5 of them anywhere bring 8, 12, 20 free spins."
                rules.Add((picture, "FREE SPINS",
                    $"{Counts(free)} of them anywhere bring "
                        + $"{string.Join(", ", free.awardMap.OrderBy(a => a.Key).Select(a => a.Value))} free spins."));
            }
            else if (data.payTable.allPaytebles.Find(p => p.getBoolValue(Paytable.IS_JACKPOT, false)
                && p.symbolList.Contains(index)) is { } jackpot)
            {
                rules.Add((picture, "JACKPOTS",
                    $"{Counts(jackpot)} of them anywhere win a jackpot: the more, the larger."));
            }
            else if (symbol.getBoolValue(ItemManager.IsLock, false) && !rules.Exists(r => r.Title == "RESPINS"))
            {
                // Six where the machine's file names no number. Several symbols may lock, but the
                // title check above lets only the first explain it.
                var need = data.machineSubConfig.getIntValue("FirstTrigerCount", 6);
                rules.Add((picture, "RESPINS",
                    $"{need} or more hold their places while all others spin again. In the end each pays its prize."));
            }
        }
        return rules;
    }

    static string Counts(BasePaytableElement element) => string.Join(", ", element.awardMap.Keys.Order());

    static void ShowPay(Node shown, PaytableElement element, MachineData data)
    {
        // Symbols that share a picture count once, and those without one drop out. More than one
        // left makes the pay a mixed one.
        var pictures = element.symbolList.Select(s => data.itemManager.getSymbolInfo(s)?.getStringValue("Picture", "")
            ?? "").Where(p => p != "").Distinct().ToList();
        var mixed = pictures.Count > 1;
        Show("Icon", mixed ? null : pictures.FirstOrDefault());
        // At most three pictures are shown; places without one are hidden, as is the single icon
        // of a mixed pay.
        for (var i = 0; i < 3; i++) Show($"Mixed/Icon{i + 1}", mixed ? pictures.ElementAtOrDefault(i) : null);
        var text = new StringBuilder();
        // The longest row of symbols, with the highest count, stands on top.
        foreach (var (count, value) in element.awardMap.OrderByDescending(a => a.Key))
        {
            if (text.Length > 0) text.Append('\n');
            // By way of decimal, which drops the digits that a float only pretends to have.
            var coins = Utilities.ThousandSeparatorNumber((long)(decimal)(value * data.GetBetWeight()));
            text.Append($"<color=#8FE6FF>{count}×</color>  {coins}");
        }
        MonoFun.FindTextAndSetText(shown, "Text", text.ToString());

        void Show(string path, string? picture)
        {
            shown.Find(path)?.ActiveSelf = picture != null;
            if (picture != null) MonoFun.FindImageAndSetTexture(shown, path, picture);
        }
    }

    Node NewPage(Node? template)
    {
        var content = contentTransfm!;
        var page = template == null ? content.Add($"{content.Children.Count + 1}").Stretch() : New(template, content);
        // The new page is already among the children, so the count less one is its index: the
        // third page moves two widths to the right.
        page.AnchoredPosition += new Vector2(withOfTable * (content.Children.Count - 1), 0);
        if (pointPanel != null && point != null)
        {
            var dot = New(point, pointPanel);
            // Only the very first page starts with its point lit, whether the screen held it or it
            // was made here.
            if (dot.Get<Image>() is { } image) image.Style = content.Children.Count == 1 ? pointEnable : pointDisable;
        }
        return page;
    }

    static Node New(Node? template, Node parent)
    {
        var made = template == null ? parent.Add("Item") : Copy.Of(template, parent);
        // A template may be hidden itself, and its copy would be too.
        made.ActiveSelf = true;
        return made;
    }
}
