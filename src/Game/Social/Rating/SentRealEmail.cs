/*
 * Behaves just as SentEmailButton does, under a type name of its own.
 */
namespace Game.Social.Rating;

public sealed class SentRealEmail : SentEmailButton;
