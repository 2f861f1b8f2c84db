global using static DOzazuDezuded.Serialize;
global using TypeIds = System.Collections.Generic.Dictionary<System.Type, short>;
global using TypesById = System.Collections.Generic.Dictionary<short, System.Type?>;
