/*
 * Carries the item to Interaction and adds nothing to the base event.
 */
namespace DOzazuDezuded;

public sealed class InteractionEvent : BaseEvent;
