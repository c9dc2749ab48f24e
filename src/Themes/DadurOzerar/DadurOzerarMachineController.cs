/*
 * Adds a sealed type to LockIndepRepinController, and no behaviour.
 */
namespace Themes.DadurOzerar;

public sealed class DadurOzerarMachineController : LockIndepRepinController;
