using System.Globalization;
using Keepfall.Bench;

if (FirstPicture.Show(args)) return 0;

IComparison[] all =
[
    new WriteTable(),
    new ReadTable(),
    new ServerCalls(),
    new WaitingRoutines(),
    new RunningTrees(),
    new Formula(),
    new ManyUnits(),
    new CopyRows(),
    new LongList(),
    new FillTables(),
    new UnitsStep(),
    new UnitsGrowth(),
    new FightScene(),
    new HomeFrame(),
    new FirstPicture(),
    new OpenDialog(),
];

var chosen = all.Where(comparison => args.Length == 0 || args.Any(name => comparison.Name.StartsWith(name, StringComparison.Ordinal))).ToList();
if (chosen.Count == 0)
{
    Console.Error.WriteLine($"No such comparison. There are: {string.Join(", ", all.Select(comparison => comparison.Name))}");
    return 2;
}
var missed = false;
foreach (var comparison in chosen)
{
    var (ours, theirs) = Cost.Compare(comparison);
    Print(comparison.Name, ours.Seconds / theirs.Seconds, comparison.Limit);
    if (comparison.BytesLimit is { } limit)
        Print(comparison.Name + "-bytes", ours.Bytes == 0 ? 0 : ours.Bytes / theirs.Bytes, limit);
}
return missed ? 1 : 0;

void Print(string name, double ratio, double limit)
{
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {ratio:0.00} {limit:0.##}"));
    missed |= !(ratio <= limit);
}
