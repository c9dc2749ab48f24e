/*
 * Adds nothing to OnNewJackpotProcess but a type of its own.
 */
namespace Themes.Progress;

public sealed class DeravEvezOnJackpotProcess : OnNewJackpotProcess;
