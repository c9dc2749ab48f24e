/*
 * Behaves as SentEmailButton does, under a type of its own.
 */
using Game.Social.Rating;

namespace Spare.Dialogs;

public sealed class SentRealEmail : SentEmailButton;
