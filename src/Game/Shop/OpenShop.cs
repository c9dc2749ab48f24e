using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Shop;

/// <summary>Opens the shop like any dialog; an open one turns to the section that is asked for.</summary>
public sealed class OpenShop(Dict? para, Dict? log) : OpenDialog(para, log)
{
    [ModuleInitializer]
    internal static void Register() =>
        ActionTable.Add(nameof(OpenShop), static (para, log) => new OpenShop(para, log));

    protected override void Do()
    {
        para["DialogName"] = nameof(ShopDialog);
        if (ShopDialog.Instance is not { } open)
        {
            base.Do();
            return;
        }
        open.TurnTo(DictionaryUtil.GetDictStringByKey(para, "BtnMessageType", "Credits"));
        onEnd();
    }
}
