/*
 * Holds what is known of a club. RefreshData reads a full record and leaves the editable fields to
 * TakeForm, which can also be called alone with a form and then keeps the ID, members, scores and
 * limits.
 */
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Records;

public sealed class BrixaClanClub
{
    public const string Public = "Public", Private = "Private";

    /// <summary>
    /// Empty rather than null, so that views can use them before any data has come.
    /// </summary>
    public string id = "", name = "", desc = "", icon = "", type = "";
    public int vipLimit, members, score, targetScore;

    /// <summary>The end of the season that the score belongs to.</summary>
    public long scoreLimit;

    public long joinLimit;

    /// <summary>
    /// Fills this same object and returns it, so holders of the club see the new values.
    /// </summary>
    public BrixaClanClub RefreshData(Dict data)
    {
        TakeForm(data);
        id = GetDictStringByKey(data, "id");
        (members, score) = (GetIntByKey(data, "members"), GetIntByKey(data, "score"));
        (scoreLimit, joinLimit) = (GetLongByKey(data, "scoreLimit"), GetLongByKey(data, "joinLimit"));
        targetScore = GetIntByKey(data, "targetScore");
        return this;
    }

    /// <summary>Only what the head can edit.</summary>
    public void TakeForm(Dict form)
    {
        (name, desc) = (GetDictStringByKey(form, "name"), GetDictStringByKey(form, "desc"));
        (icon, type) = (GetDictStringByKey(form, "icon"), GetDictStringByKey(form, "type"));
        // BrixaClanStatusPanel writes this into the form as a long, while the club keeps an int.
        vipLimit = GetIntByKey(form, "vipLimit");
    }
}
