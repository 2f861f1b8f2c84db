using System.Globalization;
using Keepfall;
using Keepfall.Commands;

// Numbers and times that are read back, by this program or another player's, have one form in all countries.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
WindowsConsole.WriteUnicode();

var root = PlayCommand.Create();
root.Add(BeginnersCommand.Create());
root.Add(CareersCommand.Create());
root.Add(BoutCommand.Create());
root.Add(DuelCommand.Create());
root.Add(EconomyCommand.Create());
root.Add(FightCommand.Create());
root.Add(LevelsCommand.Create());
root.Add(ParadeCommand.Create());
root.Add(ReplayCommand.Create());
root.Add(ScriptCommand.Create());
root.Add(ServeCommand.Create());
root.Add(StudioCommand.Create());
// Signals keep their usual effect: no command waits for a cancellation token.
return root.Parse(args).Invoke(new() { ProcessTerminationTimeout = null });
