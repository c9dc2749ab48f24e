/*
 * Shows a product's price and passes the player's yes to the callback given to Ask; a no is
 * reported by the request's Close handler in LocalStore.
 */
using System.Globalization;
using Engine.Controls;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>The local store's question before a purchase.</summary>
public class LocalStoreDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button accept = null!;
    [Child("ContentPanel/BtnAccept/Text")] Label price = null!;
    [Child("ContentPanel/BtnCancel")] Button cancel = null!;

    Action<bool>? _answer;

    public override void InitUI()
    {
        BtnClose = cancel; // The back key means no.
        base.InitUI();
        accept.Clicked.Add(() =>
        {
            // Yes has to come before Close, because closing answers no and LocalStore counts only
            // the first answer.
            _answer?.Invoke(true);
            Close();
        });
    }

    public void Ask(PricePoint product, Action<bool> answer)
    {
        price.Text = "$" + product.price.ToString("0.00", CultureInfo.InvariantCulture);
        _answer = answer;
    }
}
