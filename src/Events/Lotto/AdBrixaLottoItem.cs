using Game.Lobby;
using Game.Shop;

namespace Events.Lotto;

/// <summary>The lotto's banner leads straight to its board, out of the shop if it hangs there.</summary>
public sealed class AdBrixaLottoItem : AdItemUI
{
    protected override void OnClick()
    {
        Node.GetAbove<ShopDialog>()?.Close();
        if (!UIDialogShowManager.Instance.GetIsShowing(nameof(BrixaLottoMainDialog)))
            BrixaLotto.Feature.Open<BrixaLottoMainDialog>("Main");
    }
}
