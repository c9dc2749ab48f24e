/*
 * Fills a circle of six cards and a list of 30 rows, and lends award views from a pool into a row
 * of their own. Update then writes out how many sleepers are active and how many rows have been
 * recycled.
 */
using Game.Actions.Awards;
using Spare.Lists;

namespace Support.Samples.Gallery;

/// <summary>Lists and scroll views.</summary>
public sealed class SpareLists : Component
{
    [Child("Circle/Cards")] CircleScrollPanel circle = null!;
    [Child("Table/Both/Slider")] Slider slider = null!;
    [Child("Sleepers/View/Viewport/Content")] Node sleepers = null!;
    [Child("Sleepers/Count")] Label awake = null!;
    [Child("Rows/List")] ListView rows = null!;
    [Child("Rows/Count")] Label recycled = null!;
    [Child("Pool/Views")] AwardNodePoolsMgr pool = null!;
    [Child("Pool/Row")] Node row = null!;

    protected override void Started()
    {
        circle.Fill(6, static (list, index) =>
        {
            var card = list.NewRow("Card");
            MonoFun.FindTextAndSetText(card.Node, "Title", $"CARD {index + 1}");
            return card;
        });
        slider.Value = 0.7f;
        rows.Fill(30, static (list, index) =>
        {
            var shown = list.NewRow("Row");
            shown.Get<SpareRow>()!.Init();
            MonoFun.FindTextAndSetText(shown.Node, "Text", $"ROW {index + 1}");
            return shown;
        });
        foreach (var kind in new[] { "Coins", "Gems", "Coins" }) Lend(kind);
        // What was lent comes back and serves again.
        pool.RecycleItem(row.Children[0]);
        // The view given back was the first one lent, of kind Coins, so this request is for the
        // same kind.
        Lend("Coins");
    }

    protected override void Update()
    {
        // Looks at the first child of each item, so an item without children would throw. The 16
        // is fixed text and has to match the scene.
        awake.Text = $"{sleepers.Children.Count(static item => item.Children[0].ActiveSelf)} OF 16 AWAKE";
        // A static count, shared by all rows and not set back when the page opens anew.
        recycled.Text = $"{SpareRow.Recycled} USED AGAIN";
    }

    /// <summary>
    /// A view without an AwardItemUI still joins the row, only unfilled.
    /// </summary>
    void Lend(string kind)
    {
        var view = pool.GetAwardObjByType(kind);
        row.Add(view);
        view.Get<AwardItemUI>()?.AwardItemUIInit(new AwardNode { Type = kind, Count = 250 });
    }
}
