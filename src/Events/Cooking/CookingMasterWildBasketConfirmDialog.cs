/*
 * Asks before the staged wild baskets are spent. Accepting sends the request, and its answer runs
 * the caller's callback, closes this dialog and opens the material reward.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>Spends the staged wild baskets.</summary>
public sealed class CookingMasterWildBasketConfirmDialog : UIDialog
{
    public const string format = "YOU NEED {0} MORE WILD BASKETS TO COMPLETE ALL DISHES.";

    Action? mCallBack;

    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/Text",
            $"Use {Kitchen.NowWildBasketCount} of your wild baskets for what you have chosen?");
        Node.OnTap("ContentPanel/BtnAccept", OnRequest);
    }

    public void SetCallBack(Action callBack) => mCallBack = callBack;

    public void OnRequest() => Kitchen.UseWildBasketRequest(_ =>
    {
        mCallBack?.Invoke();
        // The answer can arrive after the dialog has gone, so it closes only if it still stands.
        if (!Destroyed) Close();
        Kitchen.Open<CookingMasterMaterialRewardDialog>();
    });
}
