using Game.Actions;

namespace Game.UI;

/// <summary>What the buttons do that open the shop and the piggy bank. Each notes from where.</summary>
public static class MonoFun_Slot
{
    /// <param name="btnMessageType">The page: "Credits", "Gems" or "Boosters".</param>
    /// <param name="callBack">Called when the shop has closed, at once when it can't open.</param>
    public static void OpenShopWithAction(Node obj, string buttonName, Action? myAction = null, bool onClick = false, string btnMessageType = "Credits", Action? callBack = null) =>
        OpenShopWithAction($"{obj.Name}/{buttonName}", myAction, onClick, btnMessageType, callBack);

    public static void OpenShopWithAction(string source, Action? myAction = null, bool onClick = false, string btnMessageType = "Credits", Action? callBack = null)
    {
        myAction?.Invoke();
        if (!IShopOpener.Current.Open(source, btnMessageType, onClick, callBack)) callBack?.Invoke();
    }

    /// <param name="obj">The icon that was tapped.</param>
    /// <param name="parent">The bar in which it lies.</param>
    public static void OpenPiggyBank(Node obj, Node parent)
    {
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(obj.Name);
        IDialogOpener.Current.Open(new DialogRequest("PiggyBankDialog", null, AtOnce: true)
        {
            Paras = new Dict { ["OnClick"] = true, ["PlaceMent"] = $"{parent.Name}/{obj.Name}" },
        });
    }
}
