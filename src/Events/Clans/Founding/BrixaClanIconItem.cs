/*
 * A logo tile. Its tap tells the owner, then sends its name to the tiles, and each shows its mark
 * only if the name is its own.
 */
namespace Events.Clans.Founding;

public sealed class BrixaClanIconItem : Component
{
    const string ChoiceMsg = "ChoiceMsg";

    public Action<BrixaClanIconItem>? OnClickCallBack { get; set; }

    protected override void Created()
    {
        Node.OnTap("", () =>
        {
            OnClickCallBack?.Invoke(this);
            Stage.Bus.Send(ChoiceMsg, Node.Name);
        });
        Listen<string>(ChoiceMsg, chosen => Node.Switch("Choice", chosen == Node.Name));
    }

    public void SetIcon(string name)
    {
        // The node's name is the tile's identity, and the chooser stores it as the icon.
        Node.Name = name;
        Node.SetLogo("Icon", name);
    }
}
