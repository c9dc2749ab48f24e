/*
 * Gives the behaviour of SentEmailButton a sealed type of its own.
 */
namespace Game.Platform;

public sealed class SentRealEmail : SentEmailButton;
