namespace Keepfall.LocalServer;

/// <summary>What calls are for. The fight and the chat server share a port: a connection there can become either, until it logs in to one.</summary>
[Flags]
public enum Service
{
    Game = 1,
    Fight = 2,
    Chat = 4,
    All = Game | Fight | Chat,
}
