using System.Text;

namespace Game.Shop;

/// <summary>
/// The store's proof of a purchase: texts within texts. "Payload" holds the signed data, its "json" the purchase, and
/// "developerPayload" in there what the buyer sent along, the order's id in Base64.
/// </summary>
public static class Receipt
{
    public static string Write(string pid, string orderId, string signature)
    {
        var sent = new Dict { ["developerPayload"] = Convert.ToBase64String(Encoding.UTF8.GetBytes(orderId)) };
        var purchase = new Dict { ["productId"] = pid, ["developerPayload"] = sent.ToString() };
        var signed = new Dict { ["json"] = purchase.ToString(), ["signature"] = signature };
        return new Dict { ["Store"] = "local", ["Payload"] = signed.ToString() }.ToString();
    }

    public static string Payload(string receipt) => Text(receipt, "Payload");

    /// <summary>Null when the receipt doesn't tell.</summary>
    public static string? OrderId(string receipt)
    {
        try
        {
            var sent = Text(Text(Text(Payload(receipt), "json"), "developerPayload"), "developerPayload");
            return sent == "" ? null : Encoding.UTF8.GetString(Convert.FromBase64String(sent));
        }
        catch (FormatException)
        {
            return null;
        }
    }

    static string Text(string json, string key) => DictionaryUtil.GetDictStringByKey(Json.ParseDict(json), key);
}
