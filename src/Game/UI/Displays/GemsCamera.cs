/*
 * Runs the base's counted lifting and lowering on the gems' own messages.
 */
namespace Game.UI.Displays;

/// <inheritdoc/>
public sealed class GemsCamera : BalanceCamera
{
    protected override (string Open, string Close) Messages =>
        (GemsFlyBezierObject.GemsCameraOpen, GemsFlyBezierObject.GemsCameraClose);
}
