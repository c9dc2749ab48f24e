/*
 * Shows one friend with a toggle, for a dialog that filters by peopleName and sends to ID. Both
 * are empty until Init, which also asks for the picture; that arrives over the bus and is matched
 * by id.
 */
using Engine.Controls;

namespace Game.Social.Gifts;

/// <summary>A friend to tick.</summary>
public sealed class PeopleItem : Component
{
    public Toggle toggle => Get<Toggle>()!;
    public string peopleName { get; private set; } = "";
    public string ID { get; private set; } = "";

    protected override void Created() => Listen<string, string>(FacebookSocial.ON_ICON_LOAD_SUCCESS, ChangeIcon);

    public void Init(FacebookInfo info, bool selected)
    {
        (peopleName, ID) = (info.name ?? "", info.id ?? "");
        toggle.SetQuietly(selected);
        // The first two words go on a line each; further ones are dropped.
        Node.Write("name", string.Join('\n', peopleName.Split(' ').Take(2)));
        info.LoadIcon();
    }

    void ChangeIcon(string id, string picture)
    {
        if (id == ID) MonoFun.FindImageAndSetTexture(Node, "Head/Icon", picture);
    }
}
