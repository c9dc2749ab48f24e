/*
 * Shows the materials of the last reward, with their counts, in rows built from templates. The
 * list is cut into chunks of PerRow. The number of rows then decides whether it scrolls and
 * whether the basket is shown.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>What a basket has held, in rows of up to five. From three rows on, the list scrolls.</summary>
public sealed class CookingMasterMaterialRewardDialog : UIDialog
{
    [Child("ContentPanel/RewardListView")] ScrollView rewardListView = null!;
    [Child("ContentPanel/RewardListView/Viewport/Content")] Node rewardContent = null!;

    /// <summary>Six to eight make two even rows.</summary>
    public static int PerRow(int count) => count is >= 6 and <= 8 ? (count + 1) / 2 : 5;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundEffect(Kitchen.Bundle("MaterialReward"), "get");
        Node.OnTap("ContentPanel/BtnAccept", Close);
        // The main dialog answers Stocked by flying the same materials to the storage room.
        AddCloseOnClick(static () => Send(CookingMsg.Stocked));
        var materials = Kitchen.GetMaterialRewardList();
        // Seven materials make rows of 4 and 3; eleven make 5, 5 and 1.
        var rows = materials.Chunk(PerRow(materials.Count)).ToList();
        rewardListView.Enabled = rows.Count > 2;
        Node.Switch("ContentPanel/Basket", rows.Count < 2);
        foreach (var held in rows)
        {
            var row = rewardContent.Add(Templates.Load("CookingMaterialRow")!);
            foreach (var material in held)
                row.Add(Templates.Load("CookingMaterial")!).Get<CookingMasterDishMaterialItem>()!
                    .RefreshMaterial(material, $"x{Kitchen.GetMaterialCountById(material.id)}", enough: true);
        }
    }
}
