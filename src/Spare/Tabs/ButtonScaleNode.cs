/*
 * Differs from its base tab only in that StaysAwake is true.
 */
namespace Spare.Tabs;

/// <inheritdoc cref="CommonButtonScaleNode"/>
public class ButtonScaleNode : ButtonNode
{
    protected override bool StaysAwake => true;
}
