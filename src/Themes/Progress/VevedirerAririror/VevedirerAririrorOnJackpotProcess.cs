/*
 * Takes all its behaviour from OnJackpotProcess and adds only a type.
 */
namespace Themes.Progress.VevedirerAririror;

public sealed class VevedirerAririrorOnJackpotProcess : OnJackpotProcess;
