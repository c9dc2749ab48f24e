/*
 * Adds nothing of its own; all behaviour comes from OnJackpotProcess.
 */
namespace Themes.Locks;

public class DoderavirIderizJackpot : OnJackpotProcess;
