/*
 * Adds a sealed type to LockIndepRepinController, and no behaviour.
 */
namespace Themes.Links;

public sealed class DadurOzerarMachineController : LockIndepRepinController;
