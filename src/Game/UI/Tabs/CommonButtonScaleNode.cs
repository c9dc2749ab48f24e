namespace Game.UI.Tabs;

/// <summary>A tab whose panel stays awake while it is away.</summary>
public class CommonButtonScaleNode : CommonButtonNode
{
    protected override bool StaysAwake => true;
}
